/*
 * Checks the advertisement module itself: how its config is merged, what takes kinds of
 * advertisement away, when an interstitial may show and what the counts keep. FakeAds::Start
 * brings the module up on a Stage, and the tests then play the network's part through the newest
 * fake of a unit id: they fill it, close it or let the video be watched. Time is moved through the
 * stage or its clock, so that pauses and time limits can be met to a fraction of a second.
 */
#include <gtest/gtest.h>

#include "ads/Ads.h"
#include "ads/AdsDependencies.h"
#include "ads/config/PermissionsHandler.h"
#include "ads/ui/AdsUi.h"
#include "ads/ui/ImageRotator.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/Device.h"
#include "engine/base/Random.h"
#include "engine/storage/Files.h"
#include "framework/EventManager.h"
#include "framework/RemoteConfig.h"
#include "framework/storage/DataCache.h"
#include "framework/storage/Inventory.h"
#include "support/FakeAds.h"
#include "support/Finger.h"
#include "support/MockDataCloud.h"

using Bans = Ads::AdVisibilityBanManager;
using Quillon::DataCache;
using Quillon::ModuleStatus;
using Quillon::QZAdType;

namespace {

// Active just when Ready, so a test sets `status` alone.
struct PlainVip final : Store::IVip {
  ModuleStatus Status() const override { return status; }
  bool IsActive() const override { return status == ModuleStatus::Ready; }
  ModuleStatus status = ModuleStatus::Initializing;
};

struct AdsModule : testing::Test {
  static Ads::Ads& Module() { return *Ads::Ads::Instance(); }
  // Called before FakeAds::Start in the tests that buy something, so that the inventory is there
  // when the module starts.
  static Quillon::Inventory& MakeInventory() {
    auto& inventory = Quillon::Inventory::CreateInstance();
    inventory.Initialize(MockDataCloud::Instance(), Quillon::RemoteConfig::Instance());
    return inventory;
  }
  // With one loaded; it is closed again at once.
  template <class Occasion>
  bool Shows(Occasion occasion) {
    FakeAd& ad = FakeAds::Latest("local-interstitial");
    ad.Fill();
    int closed = 0;
    const bool shown = Module().Interstitial()->Show(occasion, [&] { ++closed; });
    if (shown) ad.Close();
    // Holds for a refusal as well: Show then makes the call itself, so whoever waits for the
    // closing can go on.
    EXPECT_EQ(closed, 1);
    return shown;
  }

  Stage stage;
};

}  // namespace

TEST(AdsConfig, TheRemoteRecordLiesOverTheBuild) {
  Stage stage;
  Quillon::AppDeclination app;
  app.Ads.Max = {
      "key", {.Footer = "f", .Mrec = "m", .Rewarded = "r"}, {.AppId = "bids", .AdUnitIds = {.Mrec = "bm"}}};
  // null keeps the build's value and a given one replaces it: in the ids below, `m` and `bm` come
  // from the build and `x` from the remote record.
  const auto remote = Engine::Json::Read<Ads::AdsRemoteConfigData>(
      R"({"MediationType": "Max", "AdUnits": {"Footer": "", "Mrec": null, "Rewarded": "x"}, "Timers": {"MrecRefresh": 0, "FooterRefresh": null}})");
  const auto config = Ads::ConfigurationHandler::FillConfig(app, remote, remote.MediationType, true);
  EXPECT_EQ(config.FooterUnitId + config.MrecUnitId + config.RewardedUnitId + config.Amazon.MrecUnitId,
            "mxbm");
  EXPECT_EQ(Ads::ConfigurationHandler::FillConfig(app, remote, remote.MediationType, false).Amazon.AppId, "");
  // 0 is a value and null is none: the mrec timer stays 0, the footer timer falls back to 30.
  const auto timers = remote.Timers.Resolve({.FooterRefresh = 30, .MrecRefresh = 60});
  EXPECT_EQ(std::pair(*timers.FooterRefresh, *timers.MrecRefresh), std::pair(30.f, 0.f));
}

TEST(AdsConfig, OnlyIosNamesItsPageToTheBidder) {
  Stage stage;
  Quillon::AppDeclination app;
  app.AmazonContentUrl = "https://example.org/game";
  const auto url = [&] {
    return Ads::ConfigurationHandler::FillConfig(app, {}, Quillon::AdsMediationType::Admob, true)
        .Amazon.ContentUrl;
  };
  // The platform is read at each call, so the same app names its page once the device is iOS.
  EXPECT_EQ(url(), "");
  Engine::Device::Current().platform = Engine::Device::Platform::Ios;
  EXPECT_EQ(url(), app.AmazonContentUrl);
}

TEST_F(AdsModule, ItemsAndVipTakeKindsAway) {
  auto& inventory = MakeInventory();
  // All four kinds have a unit, so a kind that is missing below was taken away by an item or by
  // VIP.
  const Ads::AdsConfig config{
      .FooterUnitId = "a", .MrecUnitId = "a", .InterstitialUnitId = "a", .RewardedUnitId = "a"};
  PlainVip vip;
  const auto allowed = [&] { return Ads::PermissionsHandler::GetAdsPermissions(&inventory, &vip, &config); };
  for (const auto& [item, expected] :
       std::map<std::string, Ads::AdsPermissions>{{"item_coin", {true, true, true, true}},
                                                  {"item_no_ads", {false, false, false, true}},
                                                  {"item_no_footers", {false, true, true, true}},
                                                  {"item_no_mrecs", {true, false, true, true}},
                                                  {"item_no_interstitials", {true, true, false, true}},
                                                  {"item_no_rewarded", {true, true, true, false}}}) {
    // Added and removed within one pass, so that each item is checked alone; the coin takes
    // nothing away.
    inventory.AddItem(item, 1);
    EXPECT_EQ(allowed(), expected) << item;
    inventory.RemoveItem(item, 1);
  }
  vip.status = ModuleStatus::Ready;
  EXPECT_EQ(allowed(), (Ads::AdsPermissions{false, false, false, true}));
}

TEST_F(AdsModule, BuyingNoAdsLeavesOnlyTheVideosAndChangesRunOneAfterTheOther) {
  auto& inventory = MakeInventory();
  FakeAds::Start(stage);
  std::vector<bool> footerAllowed;
  Module().OnAdsReinitialized.Add(
      [&](Ads::AdsPermissions now) { footerAllowed.push_back(now.IsFooterAllowed); });
  EXPECT_TRUE(Module().IsFooterVisible());
  // The coin changes no permission and raises no event, so only two are expected in the end.
  inventory.AddItem("item_coin", 1);
  inventory.AddItem("item_no_ads", 1);
  // No frame has passed since the purchase: the units go within AddItem.
  for (const char* id : {"local-footer", "local-mrec", "local-interstitial"})
    EXPECT_TRUE(FakeAds::Latest(id).destroyed);
  EXPECT_FALSE(FakeAds::Latest("local-rewarded").destroyed || Module().IsFooterVisible());
  // Undone before a frame has passed. The module has to finish the first change and then carry out
  // the second, which gives false and then true.
  inventory.RemoveItem("item_no_ads", 1);
  stage.Frames(10);
  EXPECT_EQ(footerAllowed, (std::vector{false, true}));
  EXPECT_TRUE(Module().IsFooterVisible());
}

TEST_F(AdsModule, APurchaseLetsThePlayingAdvertisementEnd) {
  auto& inventory = MakeInventory();
  FakeAds::Start(stage);
  FakeAd& ad = FakeAds::Latest("local-interstitial");
  ad.Fill();
  int closed = 0;
  Module().Interstitial()->Show(1.f, [&] { ++closed; });
  // The purchase comes while the interstitial is on screen. Its closing still has to reach the
  // caller, once, and the unit is gone a few frames later.
  inventory.AddItem("item_no_ads", 1);
  stage.Frames(5);
  ad.Close();
  EXPECT_EQ(closed, 1);
  stage.Frames(5);
  EXPECT_TRUE(FakeAds::Latest("local-interstitial").destroyed);
}

TEST_F(AdsModule, AnUnknownMediationIsAnErrorWithoutWrappers) {
  FakeAds::Start(stage, R"({"MediationType": 7})");
  EXPECT_EQ(Module().Status(), ModuleStatus::Error);
  EXPECT_TRUE(stage.Logged("no settings for the mediation"));
  // There are no wrappers now, so calls into the module have to cope with none.
  Module().ChangeOrientation();
  EXPECT_FALSE(Module().Footer());
}

TEST_F(AdsModule, AVipServiceThatEndsInTroubleEndsTheWaitToo) {
  PlainVip vip;
  const auto wait =
      Ads::DependencyHandler::AreDependenciesReadyAsync({std::make_shared<Ads::VipDependency>(vip)});
  stage.Play(1);
  EXPECT_FALSE(wait.Done());
  // Warning isn't Ready and yet ends the wait, and successfully; otherwise a service in trouble
  // would hold up whoever waits.
  vip.status = ModuleStatus::Warning;
  stage.Play(0.2);
  EXPECT_TRUE(wait.Succeeded());
}

TEST_F(AdsModule, TheBackEndFollowsTheSoundSwitchAndCrashReportsTheNetwork) {
  auto& history = QuillonCore::MediatorLocator::ResolveOrRegister<QuillonCore::IHistoryEvent>(true);
  // Raised before the module starts. The history event keeps it, so the module begins muted though
  // it wasn't there to hear it.
  history.Raise(QuillonCore::SoundStateChangedEvent{false});
  FakeAds::Start(stage);
  EXPECT_TRUE(FakeAds::IsMuted());
  history.Raise(QuillonCore::SoundStateChangedEvent{true});
  EXPECT_FALSE(FakeAds::IsMuted());

  std::map<std::string, std::string> keys;
  QuillonCore::MediatorLocator::CoreMediator()->Subscribe<QuillonCore::CustomKey>(
      [&](const auto& key) { keys[key.Key] = key.Value; });
  for (const char* id : {"local-footer", "local-mrec", "local-rewarded"})  // only the first is in sight
    FakeAds::Latest(id).Fill();
  // The creative is reported for each at loading. The adapter of the mrec is missing until it is
  // shown, while that of the rewarded video is reported without being in sight.
  EXPECT_EQ(keys, (decltype(keys){{"last_loaded_creative_banner", "creative"},
                                  {"last_loaded_creative_mrec", "creative"},
                                  {"last_loaded_creative_rewarded", "creative"},
                                  {"qn-last-footer", "FakeAdapter"},
                                  {"qn-last-rewarded", "FakeAdapter"}}));
  Module().Mrec()->ShowOnBottom();
  EXPECT_EQ(keys["qn-last-mrec"], "FakeAdapter");
}

TEST_F(AdsModule, TheFooterGoesUnderEveryBanAndComesBackAfterTheLast) {
  FakeAds::Start(stage);
  FakeAd& footer = FakeAds::Latest("local-footer");
  // Equal names don't make equal bans: both are accepted, and one keeps the footer away after the
  // other has gone. The same object can't be added twice.
  const Ads::AdVisibilityBan one("same"), other("same");
  EXPECT_TRUE(Bans::AddBan(QZAdType::Banner, one) && Bans::AddBan(QZAdType::Banner, other));
  EXPECT_FALSE(Bans::AddBan(QZAdType::Banner, one));
  Bans::RemoveBan(QZAdType::Banner, one);
  EXPECT_FALSE(footer.onScreen);
  Bans::RemoveAllBans(QZAdType::Banner);
  EXPECT_TRUE(footer.onScreen);

  Module().Mrec()->ShowOnBottom();
  EXPECT_TRUE(Module().IsMrecVisible() && !footer.onScreen);
  // The settings ban hides both kinds. The mrec is told to hide while the ban holds, so afterwards
  // only the footer comes back.
  Ads::Ads::AddSettingsBanOnAds();
  EXPECT_FALSE(Module().IsMrecVisible() || footer.onScreen);
  Module().Mrec()->Hide();
  Ads::Ads::RemoveSettingsBanOnAds();
  EXPECT_TRUE(!Module().IsMrecVisible() && footer.onScreen);

  Engine::Application::Current().SetPaused(true);
  EXPECT_FALSE(footer.onScreen);
  Engine::Application::Current().SetPaused(false);
  stage.Frame();
  EXPECT_TRUE(footer.onScreen);

  for (const bool hasQuit : {false, true}) {
    // A ban that is destroyed without RemoveBan lifts itself. Once the run has been closed, its
    // end no longer brings the footer back.
    std::optional<Ads::AdVisibilityBan> forgotten("forgotten");
    Bans::AddBan(QZAdType::Banner, *forgotten);
    if (hasQuit) Engine::Run::Current().Close();
    forgotten.reset();
    EXPECT_EQ(footer.onScreen, !hasQuit);
  }
}

TEST_F(AdsModule, TheGateKeepsItsRules) {
  FakeAds::Start(
      stage,
      R"({"InterstitialEvents": {"third": 3, "never": 1}, "InterstitialProbabilities": {"never": 0}})");
  // With the draw fixed at 0.7, a probability of 0.6 refuses and 1 passes.
  Engine::Random::Replace([] { return 0.7; });
  EXPECT_FALSE(Shows(Ads::InterstitialShowEvent::CloseMenu) || Shows(0.6f) || Shows("never") ||
               Shows("unknown"));
  EXPECT_TRUE(Shows(Ads::InterstitialShowEvent::NewGame));
  // The pause after an interstitial ends between 9.9 and 10.1 seconds.
  stage.PassTime(9.9);
  EXPECT_FALSE(Shows(1.f));
  stage.PassTime(0.2);
  // Two requests are counted and refused, the third shows. The count of 2 is read by a new object,
  // so it must have been stored.
  EXPECT_FALSE(Shows("third") || Shows("third"));
  EXPECT_EQ(Ads::CustomInterstitialShowEvents({}).EventCounters().at("third"),
            2);  // as the next launch finds it
  EXPECT_TRUE(Shows("third"));

  stage.PassTime(10.1);
  Bans::AddBan(QZAdType::Interstitial, Bans::SettingsAdVisibilityBan);
  EXPECT_FALSE(Shows(1.f));
  Bans::RemoveAllBans(QZAdType::Interstitial);
  Module().Config()->RemoteData.MinGamesStartedSinceInstall = 1;
  EXPECT_FALSE(Shows(1.f));
  // Two were shown, for NewGame and `third`. Requests that a rule refused don't count as desired,
  // so the ratio stays 1.
  EXPECT_EQ(Module().Stats().GetTotalDesiredImpressionsOfAdType(QZAdType::Interstitial), 2);
  EXPECT_EQ(Module().Stats().GetSuccessShowRatioOfAllAds(), 1);
}

TEST_F(AdsModule, AFastInterstitialThatFailsAnswersOnceAndLeavesNothingStanding) {
  FakeAds::Start(stage, R"({"AdUnits": {"FastInterstitial": "fast"}, "MinSecondsBetweenInterstitials": 0})");
  for (const bool online : {true, false}) {
    if (!online) Engine::Device::Current().network = Engine::Device::Network::None;
    int closed = 0;
    Module().Interstitial()->Show(1.f, [&] { ++closed; });
    // Offline no rotator is put up; online it stands at first and has to be gone after the eleven
    // seconds. Both ways end in one call.
    EXPECT_EQ(Engine::Scenes::Find<Ads::ImageRotator>() != nullptr, online);
    stage.Play(11);
    EXPECT_EQ(closed, 1);
    EXPECT_TRUE(Module().IsFooterVisible());
    EXPECT_FALSE(Engine::Scenes::Find<Ads::ImageRotator>() || Engine::Scenes::Find<Ads::BlockerActivator>());
  }
}

TEST_F(AdsModule, AClockThatIsSetBackHoldsNoInterstitialUp) {
  FakeAds::Start(stage);
  const auto isAllowed = [] { return Module().Interstitial()->IsAllowedToShowInterstitial(1); };
  FakeAds::Latest("local-interstitial").Fill();
  Module().Interstitial()->Show(1.f, [] {});
  EXPECT_FALSE(isAllowed());
  // The last interstitial now lies a day in the future. That must not read as too recent, or the
  // player would wait a day for the next.
  stage.clock.utcTicks -= Engine::TimeSpan::FromDays(1).Ticks();
  EXPECT_TRUE(isAllowed());
}

TEST_F(AdsModule, TheBlockerIsAWayOutAfterThreeSecondsWhenNothingOpens) {
  FakeAds::Start(stage);
  FakeAd& ad = FakeAds::Latest("local-interstitial");
  // With its listeners gone, the module doesn't hear that the advertisement opens, as if nothing
  // had come up.
  ad.Client().OnAdOpening.Clear();
  ad.Fill();
  int closed = 0;
  Module().Interstitial()->Show(1.f, [&] { ++closed; });
  // A tap at 2.5 seconds does nothing; the one after 3.1 ends the wait, and the late closing of
  // the advertisement doesn't call a second time.
  stage.Play(2.5);
  Finger(stage).Tap("Blocker");
  EXPECT_EQ(closed, 0);
  stage.Play(0.6);
  Finger(stage).Tap("Blocker");
  EXPECT_EQ(closed, 1);
  EXPECT_TRUE(ad.destroyed) << "or it could still open, in the middle of a level";
  ad.Close();
  EXPECT_EQ(closed, 1);
  EXPECT_TRUE(Module().IsFooterVisible());
}

TEST_F(AdsModule, TheVideoThatEarnsMostIsShownAndAFailingListenerCostsNoReward) {
  FakeAds::Start(stage);
  // 1201 beats 1200; with equal revenue the first unit is taken.
  for (const auto& [second, chosen] : {std::pair(1201, "local-rewarded-2"), {1200, "local-rewarded"}}) {
    FakeAds::Latest("local-rewarded").revenue = 1200;
    FakeAds::Latest("local-rewarded-2").revenue = second;
    for (const char* id : {"local-rewarded", "local-rewarded-2"})
      FakeAds::Latest(id).Fill();
    int paid = 0;
    // The listener for the closing throws. The reward still has to be paid, once, and the error
    // goes to the log.
    Module().Rewarded()->Show(
        {.OnRewardUser = [&] { ++paid; }, .OnAdClosed = [](bool) { throw Engine::Error("oops"); }});
    ASSERT_TRUE(FakeAds::Latest(chosen).onScreen);
    FakeAds::Latest(chosen).Watch();
    EXPECT_EQ(paid, 1);
  }
  EXPECT_TRUE(stage.Logged("Error invoking `actions.OnAdClosed` of rewarded ad: oops"));
}

TEST(AdsStats, OldFilesAreStoredBeforeTheyGoAndDamageStartsAtZero) {
  Stage stage;
  // Keys and values are parallel lists: 5 and 2 make the 7 read at the end. The second file has
  // two keys for one value, so its counts are dropped and start at 0.
  Engine::Files::WriteAtomically(Ads::AdsStats::DesiredImpressionsPath(), R"({"keys":[0,3],"values":[5,2]})");
  Engine::Files::WriteAtomically(Ads::AdsStats::ImpressionsPath(), R"({"keys":[0,3],"values":[5]})");
  DataCache::SaveString(Ads::AdsStats::ImpressionsPrefs, "[[", false);
  const Ads::AdsStats first(true);
  EXPECT_FALSE(Engine::Files::Exists(Ads::AdsStats::DesiredImpressionsPath()));
  EXPECT_TRUE(stage.Logged("There are 2 keys and 1 values"));
  EXPECT_TRUE(stage.Logged(Ads::AdsStats::ImpressionsPrefs));
  // `first` is still listening and stores the amounts; `next`, built afterwards, finds 1500 + 2500
  // = 4000.
  for (const int micros : {1500, 2500})
    Quillon::EventManager::Instance().EmitAdPaidEvent(QZAdType::Banner, micros, "USD", "", "");

  // The old file of desired impressions is gone by now, so the 7 comes from what `first` stored.
  const Ads::AdsStats next(false);
  EXPECT_EQ(next.GetDesiredImpressionOfAllAds(), 7);
  EXPECT_EQ(next.GetImpressionsOfAllAds(), 0);
  EXPECT_EQ(next.CumulativeLtv(), 4000);
}

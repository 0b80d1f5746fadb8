/*
 * Tests the ad units and their helpers one by one, with fake clients in place of a network. A test
 * takes the newest client for an ad id, makes it fill, fail, close or be watched, moves the
 * stage's clock and checks the callbacks, the number of loads and whether the client was
 * destroyed. The fixture's callbacks write into one string, so the order of the answers is checked
 * along with their number.
 */
#include <gtest/gtest.h>

#include "ads/Ads.h"
#include "ads/mediation/AdsFactory.h"
#include "ads/mediation/IMediation.h"
#include "ads/units/EmptyUnits.h"
#include "engine/base/Device.h"
#include "framework/storage/DataCache.h"
#include "support/FakeAds.h"

using Quillon::DataCache;

namespace {

// Only the interstitial and the first rewarded slot get a fast id; the tests of the fast path rely
// on that.
struct AdUnits : testing::Test {
  AdUnits() {
    FakeAds::Start(stage, R"({"AdUnits": {"FastInterstitial": "fast-inter", "FastRewarded": "fast-video"}})");
  }

  // Each callback leaves its name.
  Ads::FullscreenUnitCallbacks Callbacks() {
    // The exclamation mark tells a fast ad from one that was loaded in advance.
    return {.OnAdShown = [this](bool fast) { heard += fast ? "shown! " : "shown "; },
            .OnRewardUser = [this] { heard += "reward "; },
            .OnAdCancelled = [this] { heard += "cancel "; },
            .OnAdClosed = [this](bool fast) { heard += fast ? "closed! " : "closed "; },
            .OnFastAdRequested = [this] { heard += "asked "; },
            .OnFastAdLoaded = [this] { heard += "loaded "; },
            .OnFastAdFailed = [this](Ads::FastAdFailureCause cause,
                                     const std::string&) { heard += Engine::EnumName(cause) + " "; }};
  }
  static Ads::IMediation& Slots() { return *Ads::Ads::Instance()->Mediation(); }

  Stage stage;
  std::string heard;
};

}  // namespace

TEST(AdTimer, CountsRealTimeButNotWhilePaused) {
  Stage stage;
  // With the game's time stopped, the timer can only advance on real time.
  Engine::Time::SetScale(0);
  int fired = 0;
  Ads::AdTimer timer(
      2, [&] { ++fired; }, "T");
  EXPECT_FALSE(timer.Stop() || timer.Pause());
  timer.Start();
  stage.Play(1.5);
  // Starting again begins a new two seconds, otherwise the timer would fire during the next 1.5.
  // That leaves 0.5 at the pause, so 0.4 after resuming is too little and 0.6 is enough.
  timer.Start();
  stage.Play(1.5);
  EXPECT_TRUE(timer.Pause());
  stage.Play(5);
  EXPECT_EQ(timer.State(), Ads::TimerState::Paused);
  timer.Resume();
  stage.Play(0.4);
  EXPECT_EQ(fired, 0);
  stage.Play(0.2);
  EXPECT_EQ(fired, 1);
  // Once it has fired, Stop succeeds on the idle timer, unlike before the first start.
  EXPECT_TRUE(timer.IsIdle() && timer.Stop());
  // Zero seconds fires inside Start, with no frame played; a destroyed timer ignores even that.
  timer.Start(0);
  EXPECT_EQ(fired, 2);
  timer.DestroyTimer();
  timer.Start(0);
  EXPECT_EQ(fired, 2);
}

TEST(AdMetrics, ASuccessCountsTheFailuresBeforeItAndTheNextRunReportsItOnce) {
  Stage stage;
  std::vector<int> sent;
  const auto send = [&](int loading, int failing, int attempts) {
    sent.insert(sent.end(), {loading, failing, attempts});
  };
  Ads::AdMetricsTracker run("key", send, 10.7f, true);
  run.TimeTracker().SetFailureLoadedTime(1200);
  run.TimeTracker().SetFailureLoadedTime(800);
  run.TimeTracker().SetSuccessLoadedTime(500);
  // Two retries at 10 whole seconds, 2 seconds of failing and half a second of success make 22.5,
  // cut to 22. Keeping the 0.7 of the interval would give 23.
  EXPECT_EQ(run.GetLastLoadingTimeAndTries(), std::pair(22, 2));
  // Reporting happens on construction. The silent tracker leaves the stored record alone, the next
  // one sends it, and the last finds nothing more to send.
  Ads::AdMetricsTracker silent("key", send, 10, false), next("key", send, 10, true),
      later("key", send, 10, true);
  EXPECT_EQ(sent, (std::vector{22, 1, 2}));
  EXPECT_THROW(Ads::AdMetricsTracker("", send, 10, true), Engine::ArgumentError);
}

TEST_F(AdUnits, AFailedLoadIsTriedAgainWithANewClientAndOnlyNoFillCounts) {
  for (const bool noFill : {false, true}) {
    FakeAd& failed = FakeAds::Latest("local-interstitial");
    // Both kinds of failure are retried after ten seconds, but metrics are stored only for the
    // no-fill. The old client lives until the retry, so two failures make three clients in all.
    failed.Fail(noFill, 300);
    EXPECT_EQ(DataCache::HasData("InterstitialMetricsData"), noFill);
    stage.Play(9.8);
    EXPECT_FALSE(failed.destroyed);
    stage.Play(0.4);
    EXPECT_TRUE(failed.destroyed);
  }
  EXPECT_EQ(FakeAds::Count("local-interstitial"), 3);
  const std::string text = dynamic_cast<Ads::IAdTimesReporter&>(*Slots().Interstitial()).Timers().ToString();
  EXPECT_NE(text.find("Last Loaded: Never\nCurrently loading...\nLast Failed: :10s"), std::string::npos)
      << text;
}

TEST_F(AdUnits, ALoadThatTellsNoTimeHasNotFailed) {
  FakeAds::Latest("local-interstitial").Fill();
  const auto& unit = dynamic_cast<Ads::IAdTimesReporter&>(*Slots().Interstitial());
  EXPECT_EQ(unit.Timers().ToString().find("Last request failed"), std::string::npos);
}

TEST_F(AdUnits, ARewardIsPaidOnceAfterTheCloseAndNotCarriedToTheNextVideo) {
  const auto unit = Slots().RewardedVideo();
  FakeAd& first = FakeAds::Latest("local-rewarded");
  first.revenue = 1200;
  first.Fill();
  EXPECT_TRUE(unit->Show(Callbacks()));
  first.Watch();
  // The reward comes after the close, and a repeated report adds nothing. The second video is
  // closed without being watched, so it must say "cancel" even though the first was paid.
  first.Watch();  // a network that says it twice
  EXPECT_EQ(unit->PreviousAdRevenue(), 1200);
  FakeAds::Latest("local-rewarded").Fill();
  unit->Show(Callbacks());
  FakeAds::Latest("local-rewarded").Close();
  EXPECT_EQ(heard, "shown closed reward shown closed cancel ");
}

TEST_F(AdUnits, AFastVideoGivesOneAnswerAndThenLetsGoOfItsClient) {
  // Clearing OnAdOpening makes an ad that loads but never reports its opening. In the fifth case
  // the fill comes after the timeout and must not be heard. The last case switches the network off
  // and leaves it off for the checks after the loop.
  const std::pair<std::function<void(FakeAd&)>, const char*> cases[] = {
      {[](FakeAd& ad) { ad.Fill(), ad.Watch(); }, "asked loaded shown! closed! reward "},
      {[](FakeAd& ad) { ad.Fill(), ad.Close(); }, "asked loaded shown! closed! cancel "},
      {[](FakeAd& ad) { ad.Client().OnAdOpening.Clear(), ad.Fill(); }, "asked loaded Timeout "},
      {[](FakeAd& ad) { ad.Fail(); }, "asked Other "},
      {[this](FakeAd& ad) { stage.Play(12), ad.Fill(); }, "asked Timeout "},
      {[](FakeAd& ad) { Engine::Device::Current().network = Engine::Device::Network::None, ad.Fail(); },
       "asked NoInternet "}};
  for (const auto& [network, expected] : cases) {
    heard.clear();
    EXPECT_TRUE(Slots().RewardedVideo()->Show(Callbacks()));
    // The request needs a few frames to reach a client; before that, Latest would not be the one
    // just asked for.
    stage.Frames(3);
    network(FakeAds::Latest("fast-video"));
    stage.Play(11);
    EXPECT_EQ(heard, expected);
    EXPECT_TRUE(FakeAds::Latest("fast-video").destroyed) << expected;
  }
  heard.clear();
  // Without internet the unit answers at once and asks for nothing, so the count stays at the six
  // clients of the loop.
  Slots().RewardedVideo()->Show(Callbacks());
  EXPECT_FALSE(Slots().RewardedVideo2()->Show(Callbacks()));  // it has no fast id
  EXPECT_EQ(heard, "NoInternet ");
  EXPECT_EQ(FakeAds::Count("fast-video"), 6);
}

TEST_F(AdUnits, TheFooterRefreshesFromItsLastRequestAndOnlyWhileItIsSeen) {
  FakeAd& footer = FakeAds::Latest("local-footer");
  // Allows 0.3 seconds either way, and leaves the clock about 0.3 past the reload for the step
  // that follows.
  const auto reloadsIn = [&](double seconds) {
    const int before = footer.loads;
    stage.Play(seconds - 0.3);
    EXPECT_EQ(footer.loads, before) << seconds;
    stage.Play(0.6);
    EXPECT_EQ(footer.loads, before + 1) << seconds;
  };
  // The footer reloads thirty seconds after its last request, not after the fill, and hidden time
  // does not count: 4 + 14 + 12 = 30.
  stage.Play(4);
  footer.Fill();
  stage.Play(14);
  Slots().FooterBanner()->SetVisibility(false);
  stage.Play(40);
  Slots().FooterBanner()->SetVisibility(true);
  reloadsIn(12);
  // Filled after 25 seconds, it would have 5 left, but the ad still gets ten on screen. A failure
  // is also retried after ten.
  stage.Play(25);
  footer.Fill();
  reloadsIn(10);
  footer.Fail();
  reloadsIn(10);
  // A clock set back by a year must not stretch the wait by a year; it falls back to ten seconds.
  stage.clock.utcTicks -= Engine::TimeSpan::FromDays(365).Ticks();
  footer.Fill();
  reloadsIn(10);
  EXPECT_TRUE(Slots().FooterBanner()->IsLoaded());
}

TEST_F(AdUnits, TheRectangleIsReloadedWhenItIsHiddenOld) {
  FakeAd& mrec = FakeAds::Latest("local-mrec");
  mrec.Fill();
  // The age runs on from the fill: at 50 seconds hiding keeps the ad, at 50 + 20 = 70 it asks for
  // a new one. No fill follows, so the third round must not ask again.
  for (const auto& [seconds, loads] :
       {std::pair(50, 1), {20, 2}, {70, 2}}) {  // the last: one is still pending
    Slots().MediumRect()->SetVisibility(true);
    stage.PassTime(seconds);
    Slots().MediumRect()->SetVisibility(false);
    EXPECT_EQ(mrec.loads, loads);
  }
  Ads::Ads::Instance()->Mrec()->Show(Engine::Vector2{270.5f, 301.5f}, true);
  // The centre becomes a top left corner measured from the top. Halves round to the even number,
  // 270.5 to 270 and 301.5 to 302, which gives (45, 471).
  EXPECT_EQ(mrec.position, Engine::Vector2(270 - 225, 960 - 302 - 187));
  Slots().MediumRect()->SetPositionBasedOnPercentage(0.5f, 1);
  EXPECT_EQ(mrec.position, Engine::Vector2(30, 390));
}

TEST_F(AdUnits, TheFactoryReplacesOnlyWhatHasChanged) {
  enum Slot { None, Empty, Real };
  const auto empty = Ads::AEmptyUnit::Instance<Ads::EmptyFooterUnit>();
  // Indexed by Slot, so the order must match the enum.
  const Ads::IAdMediationUnit* units[] = {nullptr, empty.get(), Slots().FooterBanner().get()};
  // A unit is replaced when it is no longer allowed or its id differs, and "Local-footer" shows
  // that case matters. An empty unit is kept as long as nothing real can take its place.
  const struct {
    Slot holds;
    bool allowed;
    const char* id;
    Slot gets;  // None: it keeps what it has
  } cases[] = {{None, false, "a", Empty},
               {Real, false, "a", Empty},
               {Empty, false, "a", None},
               {None, true, "", Empty},
               {Real, true, "", Empty},
               {Empty, true, "", None},
               {Real, true, "Local-footer", Real},
               {Real, true, "local-footer", None},
               {None, true, "a", Real},
               {Empty, true, "a", Real}};
  const Ads::AdsFactory factory({.FooterUnitFunc = Ads::FooterUnit::Create});
  for (const auto& one : cases) {
    std::shared_ptr<Ads::IBannerUnit> unit;
    EXPECT_EQ(factory.ShouldCreateNewFooter({units[one.holds], one.allowed, one.id}, unit), one.gets != None);
    EXPECT_EQ(!unit ? None : unit == empty ? Empty : Real, one.gets) << &one - cases;
  }
}

TEST_F(AdUnits, AUnitThatIsReplacedForANewIdIsGoneWithItsTimers) {
  FakeAd& old = FakeAds::Latest("local-footer");
  // The failure leaves a retry pending at ten seconds. Playing eleven shows that it went with the
  // replaced unit, as the old client was never loaded again. The rectangle's id did not change, so
  // it keeps its client.
  old.Fail();
  Ads::Ads::Instance()->Config()->FooterUnitId = "other";
  Ads::Ads::Instance()->ChangeOrientation();
  stage.Play(11);
  EXPECT_TRUE(old.destroyed && !old.onScreen);
  EXPECT_EQ(old.loads, 1);
  EXPECT_TRUE(FakeAds::Latest("other").onScreen);
  EXPECT_EQ(FakeAds::Count("local-mrec"), 1);
}

#include "analytics/Analytics.h"
#include "analytics/Services.h"
#include "analytics/attribution/AppsFlyerManager.h"
#include "analytics/facebook/FacebookManager.h"
#include "engine/base/Device.h"
#include "eventservice/integration/TervaskSpecialMessages.h"
#include "framework/Purchase.h"
#include "framework/RemoteConfig.h"
#include "framework/firebase/Firebase.h"
#include "platform/links/Links.h"
#include "platform/popups/AlertPanel.h"
#include "support/FakeFirebase.h"

namespace Analytics {
namespace {

using testing::ElementsAre;
using Lines = std::vector<std::string>;

TEST(Facade, KeepsEventsButNotPropertiesUntilItIsInitialized) {
  Stage stage;
  QuillonCore::MediatorLocator::RegisterCoreMediator();
  Analytics::SendSharingStart("settings");
  Analytics::SetIapCatUserProperty("lost");
  Analytics::SendTurnItOnButtonClicked();
  auto& firebase = Quillon::FakeFirebase::Instance();
  EXPECT_TRUE(firebase.events.empty());

  // The second Initialize() must do nothing: the two cached events are sent once, and the log
  // lines appear once.
  for (int time = 0; time < 2; ++time) {
    Analytics::Initialize(Quillon::RemoteConfig::Instance(), firebase, FacebookManager::Instance(),
                          AppsFlyerManager::Instance());
  }
  ASSERT_EQ(firebase.events.size(), 2u);
  EXPECT_EQ(firebase.events[0].name, "qz_share_start");
  EXPECT_EQ(firebase.events[1].name, "qz_monitor_ads_popup");
  EXPECT_FALSE(firebase.userProperties.contains("iap_cat"));
  EXPECT_THAT(Crashes().Lines(), ElementsAre("Anltcs init", "Anltcs sending cached events"));
}

TEST(Facade, EachMomentReachesItsServicesUnderItsNames) {
  using enum Quillon::QZAdType;
  struct Case {
    std::function<void()> moment;
    Lines hosted, attribution = {};
  };
  // The order matters, because the cases share state. ShowScreen() sets the screen that the banner
  // case then reports, and the switch to Ios still holds in the last case. A subscription for 2.5
  // is reported to AppsFlyer as 1.75, which is 70 percent of it.
  const Case cases[] = {
      {[] {
         Analytics::SendChallengeEndEvent("p1", "2", "Jigsaw", "completed", "", "expired", {{"pieces", 7}});
       },
       {R"(qz_challenge_end(level_index="0", period_id="p1", attempt_number="2", challenge_name="Jigsaw", challenge_result="completed", challenge_result_extra="", end_reason="expired", pieces=7))"}},
      {[] { Analytics::ShowScreen(AppScreen::PlayMoreLevelsToUnlockJourney); },
       {R"(qz_screen_show(screen="x_until_journey"))", "qz_screen_x_until_journey_show"}},
      {[] { Analytics::SendAdAnalytics(AdvertisementType::Banner, AdvertisementEvent::Show, -1, 0); },
       {R"(qz_ads(type="banner", event="show", screen="x_until_journey", mode="default", load_attempts=0))",
        "qz_ads_banner_show", "qz_ads_banner_show_x_until_journey"}},
      {[] {
         // The full third name, ending in game_default, has 43 characters and is cut to the 40
         // that Firebase accepts.
         Analytics::Advertisement(AdvertisementType::Interstitial, AdvertisementEvent::Impression,
                                  AppScreen::Game, GameMode::Default, 850);
       },
       {R"(qz_ads(type="interstitial", event="impression", screen="game", mode="default", total_successful_load_time=850))",
        "qz_ads_interstitial_impression", "qz_ads_interstitial_impression_game_defa"}},
      {[] {
         // The amount is in millionths, so 1234567 gives a value of 1.234567; the AppsFlyer case
         // below turns 5000 into 0.005 in the same way.
         Analytics::SendAdRevenueFirebase("Max", 1234567, "USD", RewardedVideo, "unit", "Net", 4, "1.0");
       },
       {R"(ad_revenue(valuemicros=1234567, currency="USD", adunitid="unit", network="Net", type="rewarded_video", count=0, count_type=4, version="1.0", ad_platform="Max", ad_unit_name="unit", ad_format="rewarded_video", ad_source="Net", value=1.234567))"}},
      {[] {
         Analytics::SendAdRevenueAppsFlyer(Platform::MediationNetwork::ApplovinMax, 5000, "USD", MediumRect,
                                           "unit", "Net");
       },
       {},
       {R"(af_ad_revenue(network="Net", mediation=1, currency="USD", revenue=0.005, country="US", ad_unit="unit", ad_type="medium_rect", placement="", ecpm_payload="encrypt"))"}},
      {Analytics::SendRewardedAdWatched, {}, {"rewarded_ad_watched"}},
      {[] { Analytics::SendAppsFlyerPurchaseEvent("EUR", "2.5", "vip", true); },
       {},
       {R"(af_ars_subscription(af_currency="EUR", af_revenue="1.75", af_quantity="1", af_content_id="vip"))"}},
      {Analytics::SendUserClosedVipFullPopup, {"qz_remove_ads_full_x"}},
      {[] { Analytics::Game(GameEvent::Start, 10); },
       {R"(qz_game(event="start", score=10))", "qz_game_start"},
       {R"(qz_game(event="start", score="10"))", "qz_game_start"}},
      {[] {
         // The extra parameter goes only into the event named after the win, with the space in its
         // name replaced. AppsFlyer gets the numbers as text.
         Analytics::Game(GameEvent::Win, 10, {{"x y", 0.5}});
       },
       {R"(qz_game(event="win", score=10))", "qz_game_win(score=10, x_y=0.5)"},
       {R"(qz_game(event="win", score="10"))", R"(qz_game_win(score="10", x_y="0.5"))"}},
      {[] { Analytics::TutorialOpen(TutorialSource::FirstOpen); },
       {R"(qz_tutorial(action="open", source="firstopen"))", "qz_tutorial_open_firstopen"}},
      {[] { Analytics::ExtraRoll(true); }, {}},
      {[] {
         // Four values send nothing, while the next case with five does. There the first two
         // arrive as text and the rest as numbers.
         Analytics::SendFirstTimeCloudSync({{"a", 1}, {"b", 2}, {"c", 3}, {"d", 4}});
       },
       {}},
      {[] {
         Analytics::SendFirstTimeCloudSync({{"a", 1}, {"b", 2}, {"c", 3}, {"d", 4}, {"e", 5}});
       },
       {R"(qz_cloud_sync_first_open(a="1", b="2", c=3, d=4, e=5))"}},
      {[] {
         Analytics::CrossPromotionResourceImpression("other", "", CrossPromoMediaTypes::MiniStorePainelIcons);
       },
       {R"(qz_cp_impression(appID="other", media="Unknown", compaign="Unknown"))"},
       {R"(af_cross_promotion_impression(app="other", campaign="Unknown"))"}},
      {[] { Analytics::CrossPromotionResourceClick("other", "77", "icon", false); },
       {R"(qz_cp_click(appID="other", media="icon", compaign="icon"))"}},
      {[] {
         // On Ios an impression reaches neither service, although the same kind of call sent two
         // events before the switch.
         Engine::Device::Current().platform = Engine::Device::Platform::Ios;
         Analytics::CrossPromotionResourceImpression("other", "", "icon");
       },
       {}},
      {[] { Analytics::CrossPromotionResourceClick("other", "77", "icon", true); },
       {R"(qz_cp_click(trackID="77", appID="other", media="icon", compaign="icon"))"},
       {R"(af_cross_promotion_click(app="77", campaign="icon"))"}},
  };
  // The language is German, yet the expected texts keep the decimal point, as in 1.75 and 0.5.
  ServicesAlone game({.profiles = {R"({"device": {"language": "de"}})"}});
  game.Agree();
  // Events sent during the launch are cleared so that the first case finds only its own.
  Hosted().events.clear();
  Attribution().events.clear();
  for (const Case& c : cases) {
    c.moment();
    // The whole list is compared, so an extra event fails the case just as a missing one does.
    EXPECT_EQ(TakeEvents(Hosted()), c.hosted);
    EXPECT_EQ(TakeEvents(Attribution()), c.attribution);
  }
  EXPECT_TRUE(Social().events.empty());
  // ExtraRoll() sent no event in its case; what it leaves behind is this property.
  EXPECT_EQ(Hosted().userProperties["qz_extra_roll_enabled"], "True");
  game.Frame();
  EXPECT_THAT(Platform::Links::Opened(), ElementsAre("market://details?id=77"));
  EXPECT_TRUE(Platform::AlertPanel::Newest()) << "in the store's place";
}

TEST(Facade, TellsTheEventServiceOfRevenueAndChallenges) {
  using namespace EventService;
  Stage stage;
  auto& bus = QuillonCore::MediatorLocator::ResolveOrRegister<ITervaskEvent>(false);
  // The three subscriptions share one list, so the order between the kinds of message is checked
  // too. They must be made before the calls below.
  Lines heard;
  bus.Subscribe<TervaskSpecialAdRevenue>([&](const auto& ad) {
    heard.push_back(ad.AdType + " " + ad.MicrosValue + " " + std::to_string(ad.UserEngagementTimeMs));
  });
  bus.Subscribe<TervaskSpecialRewardedVideo>(
      [&](const auto& video) { heard.push_back(std::to_string(video.Value)); });
  bus.Subscribe<TervaskSpecialChallengeEnd>(
      [&](const auto& end) { heard.push_back(end.ChallengeResultExtra); });

  // A rewarded video is told twice: as revenue in millionths, 5000, and as a value in thousandths,
  // 5.0. The interstitial is told once, with the 1.5 seconds since the ad before it as 1500 ms.
  Analytics::TervaskAdRevenueEvent(Quillon::QZAdType::RewardedVideo, 3, "USD", 5000, "Net");
  stage.PassTime(1.5);
  Analytics::TervaskAdRevenueEvent(Quillon::QZAdType::Interstitial, 3, "USD", 20, "Net");
  // The empty extra result becomes n/a here, while Firebase gets it as an empty text.
  Analytics::TervaskChallengeEndEvent("Jigsaw", "lost", "", "expired", 3, "p1", 2);
  EXPECT_THAT(heard, ElementsAre("RewardedVideo 5000 0", "5.000000", "Interstitial 20 1500", "n/a"));
}

}  // namespace
}  // namespace Analytics

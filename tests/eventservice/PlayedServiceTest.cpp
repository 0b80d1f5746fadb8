/*
 * Runs the whole game, or its services alone, and reads from the substitute network what the event
 * service sent. Profiles laid over the game's records supply addresses, keys and remote values,
 * and prepare sets the server's answers. The tests then act as a player would or call the
 * framework's event hub directly, and let at least five seconds pass so that a package can go. The
 * remote TervaskData of one launch acts on the next, which is why two tests restart the game.
 */
#include <fmt/format.h>

#include "Service.h"
#include "analytics/Services.h"
#include "eventservice/integration/TervaskQuillonInitializer.h"
#include "eventservice/records/EnvironmentsDefinition.h"
#include "framework/EventManager.h"
#include "liveops/common/ChallengeReporter.h"
#include "metagame/DataManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "platform/attribution/LocalAttributionService.h"
#include "platform/firebase/LocalAnalyticsService.h"
#include "platform/mail/LocalMail.h"
#include "services/deletion/DeleteAccountManager.h"
#include "support/FakeAds.h"
#include "support/Tester.h"
#include "support/WholeGame.h"

using namespace Engine;
using namespace EventService;
using namespace testing;

namespace {

// The api key takes the place of {key} in the host name, so the URL of a request tells which
// environment's keys were used.
constexpr const char* AddressAndKeys = R"({"records": {
    "TervaskEndpoints": {"Address": "https://{key}.events.test"},
    "AppDeclinationAndroid": {"TervaskProdApiKey": "prod-api", "TervaskProdHMacKey": "prod-hmac",
                              "TervaskStagingApiKey": "staging-api", "TervaskStagingHMacKey": "staging-hmac"}}})";

void TakeEverything() {
  for (const char* host : {"https://prod-api.", "https://staging-api."})
    WholeGame::Net().answers[host] = {200, "{}"};
}

// Reading leaves the requests where they are, so it can be repeated, and a later call also returns
// the earlier events of the same launch.
std::vector<std::string> SentByGame() {
  return EventsIn(WholeGame::Net().requests);
}

bool HasAsked(const std::string& host) {
  return std::ranges::any_of(WholeGame::Net().requests,
                             [&](const auto& r) { return r.url.starts_with(host); });
}

TEST(PlayedService, AWonLevelArrivesAndTheSessionFollowsAfterARestart) {
  WholeGame game(
      {.profiles = {"ads", "tester", AddressAndKeys,
                    R"({"remote": {"ab_test_name": "\"prices\"", "TervaskData": {"IsProd": false}}})"},
       .prepare = TakeEverything});
  game.WinLevel();
  game.Frame(5);
  game.Play(0.1);
  EXPECT_THAT(SentByGame(),
              AllOf(Contains(R"(init {"platform":"android"})"), Contains(StartsWith("client_init {")),
                    Contains(R"(client_init_extended {"ab_test":"prices","ab_test_group":"0"})"),
                    Contains(StartsWith(R"(match_start {"attempt_number":1,)")).Times(1),
                    Contains(AllOf(StartsWith("match {"), HasSubstr(R"("level_index":1,)"))).Times(1)));
  EXPECT_EQ(game.CountLogged("Field '"), 0);
  EXPECT_FALSE(HasAsked("https://staging-api."));

  // The remote IsProd of false came too late for the first launch, which used the production keys.
  // Now the staging keys apply. The ended session is reported by this launch, while the match,
  // already delivered, must not come again.
  game.Restart();
  game.Frame(5);
  EXPECT_THAT(SentByGame(), AllOf(Contains(StartsWith("session {")), Not(Contains(StartsWith("match {")))));
  EXPECT_FALSE(HasAsked("https://prod-api."));
  Tester::Open(game, "Tervask");
  EXPECT_THAT(Tester::Page(), AllOf(HasSubstr("Staging\n"), HasSubstr("GeneralClientInitExtended"),
                                    HasSubstr("Is Prod: False")));
}

// Metrics get an address here because without one they would not be sent anyway, and the silence
// would prove nothing about them. Twelve seconds is more than two sending intervals, and six after
// the agreement is enough for one.
TEST(PlayedService, NothingLeavesTheDeviceBeforeTheTermsAreAccepted) {
  ServicesAlone game(
      {.profiles = {AddressAndKeys,
                    R"({"records": {"TervaskEndpoints": {"MetricsAddress": "https://metrics.test"}}})"},
       .prepare = TakeEverything});
  game.Wait(12);
  EXPECT_THAT(WholeGame::Net().requests, IsEmpty());
  game.Agree();
  game.Wait(6);
  EXPECT_THAT(SentByGame(), Contains(StartsWith("client_init {")));
}

// By all outside services and over the network.
std::size_t CountWhatWasAsked() {
  std::size_t count = WholeGame::Net().requests.size();
  for (const Platform::StandIn* service : Platform::StandIn::All())
    count += service->Requests().size();
  return count;
}

TEST(PlayedService, NobodyHearsAnythingOnceTheAccountIsDeleted) {
  WholeGame game({.profiles = {AddressAndKeys}, .level = 20, .prepare = TakeEverything});
  game.Play(5);
  Quillon::Modules::DeleteAccount::DeleteAccountManager::Instance().ShowPopup();
  game.Frame();
  game.Tap("ConfirmDeletion");
  game.PlayUntil([] { return !Platform::LocalMail::Instance().sent.empty(); });
  // Queue still accepts the event and returns true, so callers notice no difference; the unchanged
  // count at the end shows that it does not leave.
  EXPECT_TRUE(Tervask::Instance().Queue("late", "{}"));
  ASSERT_TRUE(game.PlayUntil([] { return Scenes::Loaded() == std::vector<std::string>{"QuitApp"}; }));
  const std::size_t asked = CountWhatWasAsked();
  // Both stretches of play exceed the sending interval, and leaving, returning, quitting and
  // closing are the moments when a session might still be reported. The count was taken once only
  // the QuitApp scene was left, so requests of the deletion itself are not held against it.
  game.Play(10);
  game.Leave(600);
  game.Play(10);
  game.Tap("Quit");
  Run::Current().Close();
  EXPECT_EQ(CountWhatWasAsked(), asked);
}

TEST(PlayedService, AVideoAPurchaseAndAChallengeReachEveryServiceThatShouldHearOfThem) {
  WholeGame game({.profiles = {"ads", AddressAndKeys}, .level = 60, .prepare = TakeEverything});
  const auto player = Metagame::DataManager::Get();
  game.OpenLevel();
  game.PlayUntil([&] { return player->CurrentState() == Metagame::GameFlowState::LevelTimerRunning; });
  game.Play(3);  // the video loads
  // Taking off all the remaining time makes the level run out at once, which brings up the offer
  // to revive.
  player->DecreaseTimer(static_cast<int>(player->CurrentLevelRuntimeData()->TimeRemaining()));
  game.Tap("ReviveForVideo");
  game.WatchAd();
  player->PurchaseProduct("com.trayaway.game.coins.small", "home", "full", nullptr, nullptr);
  game.Tap("Buy");
  const LiveOps::ChallengeReporter challenge{"jigsaw_state", "Jigsaw"};
  challenge.SetPeriod("20260302");
  challenge.Start(2);
  challenge.End(2, "7", "expired");
  game.Play(11);

  const auto& hosted = Platform::LocalAnalyticsService::Instance();
  EXPECT_EQ(hosted.LastEvent("qz_rewarded_end").ToString(),
            R"(qz_rewarded_end(origin="revive", level_index="60", ref_level_index="59", type="normal"))");
  EXPECT_EQ(
      hosted.LastEvent("qz_iap_purchased").ToString(),
      R"(qz_iap_purchased(level_index="60", product_id="com.trayaway.game.coins.small", origin="home", )"
      R"(store_type="full", currency="USD", price=0.99))");
  const auto& attribution = Platform::LocalAttributionService::Instance();
  // Attribution gets 0.99 * 0.7 = 0.693, whereas the hosted analytics above get the full price.
  EXPECT_EQ(attribution.LastEvent("af_purchase").TextOf("af_revenue"), "0.693");
  EXPECT_EQ(attribution.CountEvents("rewarded_ad_watched"), 1);
  // Only the beginnings are compared, up to the fields that matter here. Times(1) also catches an
  // event that is reported twice.
  for (
      const char* beginning :
      {R"(ua_tracker {"campaign":"default","network":"Organic"})",
       R"(ad_revenue {"ad_type":"RewardedVideo","level_index":60,"local_currency":"USD","micros_value":"25000")",
       R"(rewarded_video {"level_index":60,"network":"Local","placement_name":"revive")", "in_app_purchase {",
       R"(challenge_start {"attempt_number":2,"challenge_name":"Jigsaw","level_index":60,"period_id":"20260302")",
       R"(challenge_end {"challenge_name":"Jigsaw","challenge_result":"7","challenge_result_extra":"n/a")"}) {
    EXPECT_THAT(SentByGame(), Contains(StartsWith(beginning)).Times(1));
  }
  EXPECT_EQ(game.CountLogged("Field '"), 0);
}

TEST(PlayedService, TheGeneralModeReportsWhatTheFrameworkHears) {
  WholeGame game({.profiles = {AddressAndKeys, R"({"records": {"AppDeclinationAndroid":
                                   {"TervaskMode": "General", "TervaskEnvironment": "Staging"}}})"},
                  .level = 3,
                  .prepare = [] {
                    TakeEverything();
                    FakeAds::Install();
                  }});
  auto& hub = Quillon::EventManager::Instance();
  hub.OnAttributionEventSent("net", "spring");
  hub.GameRoundStarted("default");
  game.PassTime(2);
  hub.GameRoundFinished("default", 3);
  // The amounts are millionths of the currency. They appear unchanged as micros_value, but the ad
  // events give them in thousandths: 2500 becomes 2.5, and 5000 becomes 5.
  hub.OnAdPaidEvent(Quillon::QZAdType::MediumRect, 2500, "USD", "net", "unit");
  hub.OnAdPaidEvent(Quillon::QZAdType::RewardedVideo, 5000, "USD", "net", "unit");
  // The family is derived from the product id, and an id that fits none gives "unknown" rather
  // than no event. Five seconds after each purchase let it go out before the next.
  const std::pair<const char*, const char*> families[] = {{"com.trayaway.game.coins.small", "coins"},
                                                          {"com.trayaway.game.bundle.mini", "pack"},
                                                          {"com.velbrant.kwx_vip_week", "subscription"},
                                                          {"nothing", "unknown"}};
  for (const auto& [product, family] : families) {
    hub.OnProductPurchased({"e", Decimal::Parse("1.99"), product, "store", "EUR", "r", "sr", "t"});
    game.Frame(5);
    EXPECT_THAT(
        SentByGame(),
        Contains(HasSubstr(fmt::format(R"("product_family":"{}","product_id":"{}")", family, product))));
  }
  // Engagement time is counted from the previous event that carried it. The finished match takes
  // the 2000 milliseconds that passed, so ad_revenue, reported right after it, has 0.
  EXPECT_THAT(SentByGame(),
              AllOf(IsSupersetOf(
                        {R"(init {"country":"US","platform":"android"})",
                         R"(attribution {"campaign":"spring","media_source":"net"})",
                         R"(match_start {"game_mode":"default","level_index":0,"user_engagement_time_ms":0})",
                         R"(interstitial {"network":"net","type":"native","value":2.5})",
                         R"(rewarded_video {"network":"net","placement_name":"default","value":5})",
                         R"(ad_revenue {"ad_type":"MediumRect","local_currency":"USD","mediation":"AdMob",)"
                         R"("micros_value":2500,"network":"net","user_engagement_time_ms":0})"}),
                    Contains(EndsWith(R"("score":3,"user_engagement_time_ms":2000})")),
                    Contains(AllOf(StartsWith(R"(in_app_purchase {"in_app_purchase_event_id":"t")"),
                                   HasSubstr(R"("local_price":"1.99")")))));
  // The profile asks for Staging, but that choice applies to test devices, so the production keys
  // are used.
  EXPECT_FALSE(HasAsked("https://staging-api.")) << "this is no test device";
}

TEST(PlayedService, ALibraryGivesTheKeysOfAnEnvironmentOnlyByItsExactName) {
  WholeGame game(
      {.profiles = {R"({"records": {"TervaskEnvironments": {"Special": {"Staging": {"ApiKey": "a"}}}}})"},
       .scene = "Hello"});
  // The lookup wants lower-case names, though the record's field is written "Staging". An
  // environment that exists but was not filled in gives properties with an empty key, while an
  // unknown name gives no value at all, so callers must tell the two apart.
  const EnvironmentsDefinition& special = Records::Get<TervaskEnvironments>()->Special;
  EXPECT_EQ(special.GetEnvironmentProperties("staging").value().ApiKey, "a");
  EXPECT_EQ(special.GetEnvironmentProperties("production").value().ApiKey, "");
  EXPECT_FALSE(special.GetEnvironmentProperties("Production"));
}

// The first launch has neither address nor keys and stays off, but receives the remote switch. The
// second has both and is still off, because the switch from the launch before applies. Its own
// profile no longer sends one, so the third launch starts the service.
TEST(PlayedService, ItIsOffAsShippedAndAfterTheRemoteSwitch) {
  WholeGame game({.profiles = {R"({"remote": {"TervaskData": {"ShouldInitialize": false}}})"}});
  EXPECT_FALSE(TervaskQuillonInitializer::IsInitialized());
  game.setup.profiles = {AddressAndKeys};
  game.Restart();
  EXPECT_FALSE(TervaskQuillonInitializer::IsInitialized());
  EXPECT_THAT(SentByGame(), IsEmpty());
  game.Restart();
  EXPECT_TRUE(TervaskQuillonInitializer::IsInitialized());
}

}  // namespace

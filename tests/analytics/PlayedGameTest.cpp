#include "analytics/Services.h"
#include "analytics/customevents/ICustomEventLib.h"
#include "engine/values/Text.h"
#include "eventservice/integration/TervaskSpecialMessages.h"
#include "platform/popups/AlertPanel.h"
#include "platform/vendoranalytics/LocalVendorAnalyticsService.h"
#include "support/Tester.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// The names of an event's parameters in their order, texts in quotes; without what the puzzle adds at the
// end.
std::string ShapeOf(const Platform::RecordedEvent& event, std::size_t count) {
  std::vector<std::string> names;
  for (const auto& [name, value] : event.parameters)
    names.push_back(value.index() == 0 ? "'" + name + "'" : name);
  // Cuts off the tail; an event with fewer parameters is padded with empty names instead of being
  // read past its end.
  names.resize(count);
  return Engine::Text::Join(" ", names);
}

void WinAndWait(WholeGame& game) {
  game.WinLevel();
  // Waits for a count of exactly one, so this fits a game whose count starts at zero and works
  // once per game: after a second win the count would have passed that value.
  game.PlayUntil([] { return Quillon::CustomEvents::ICustomEventLib::Current()->TotalEndGame() == 1; });
}

TEST(PlayedGame, ReportsAFirstLaunchAndItsLevel) {
  WholeGame game;
  WinAndWait(game);
  std::vector<std::string> order = Hosted().EventNames();
  // Other events may come in between without breaking the test; what counts is the order of these
  // few.
  std::erase_if(order, [](const std::string& name) {
    return name != "qz_targeted_ads" && name != "qz_attribution" && name != "qz_app_launch" &&
           !name.starts_with("qz_level");
  });
  EXPECT_THAT(order, ElementsAre("qz_targeted_ads", "qz_attribution", "qz_app_launch", "qz_level_start",
                                 "qz_level_end"));
  EXPECT_EQ(ShapeOf(Hosted().LastEvent("qz_level_start"), 13),
            "'level_index' 'ref_level_index' lives_remaining booster1_used booster1_remaining booster2_used "
            "booster2_remaining 'level_difficulty_tier' attempt_number level_badge crown_crush 'is_endless' "
            "level_time_seconds");
  const auto& end = Hosted().LastEvent("qz_level_end");
  EXPECT_EQ(ShapeOf(end, 14),
            "'level_index' 'ref_level_index' lives_remaining 'level_difficulty_tier' attempt_number "
            "'end_reason' time_elapsed_seconds 'stars' 'is_endless' booster1_used booster1_remaining "
            "booster2_used booster2_remaining coins_spent");
  // Joined so that one failure shows both texts: level "1" and reason "success" read "1success".
  EXPECT_EQ(end.TextOf("level_index") + end.TextOf("end_reason"), "1success");
  // Keeps four places free under the limit of 25, so the event may hold 21 parameters here.
  EXPECT_LE(end.parameters.size() + 4, 25u) << "with every power-up used, the service would refuse it";
  // The settings' featured game is drawn, and counted, when the home scene starts.
  EXPECT_THAT(
      Attribution().EventNames(),
      testing::UnorderedElementsAre("rcid_0", "af_login", "af_cross_promotion_impression", "qz_level_end"));
  EXPECT_TRUE(Social().events.empty());
  EXPECT_EQ(Crashes().CustomKey("global_level_index"), "1");
}

TEST(PlayedGame, FundedByAdvertisementsItAlsoTellsTheVendorAndTheEventService) {
  WholeGame game(
      {.profiles = {
           R"({"records": {"GameConfiguration": {"MonetizationStrategy": "AD"}}, "remote": {"ostrel_analytics_sampling": {"SampleRate": 1}}})"}});
  std::optional<EventService::TervaskSpecialMatchEnd> match;
  // Subscribed before the level is won, since the message is raised during play. The optional
  // stays empty if nothing is heard, and the assertion below stops the test before it is
  // dereferenced.
  QuillonCore::MediatorLocator::ResolveOrRegister<QuillonCore::ITervaskEvent>(false)
      .Subscribe<EventService::TervaskSpecialMatchEnd>([&](const auto& heard) { match = heard; });
  WinAndWait(game);
  ASSERT_TRUE(match);
  EXPECT_EQ(match->GameMode + match->EndReason + match->ProgressionId, "classicsuccessbase");
  // Lives and boosters, which the event carries in the usual game, are missing from this shape.
  EXPECT_EQ(ShapeOf(Hosted().LastEvent("qz_level_end"), 9),
            "'level_index' 'ref_level_index' 'level_difficulty_tier' attempt_number 'end_reason' "
            "time_elapsed_seconds 'stars' 'is_endless' coins_spent");
  auto& vendor = Platform::LocalVendorAnalyticsService::Instance();
  EXPECT_THAT(vendor.EventNames(), ElementsAre("qz_level_start", "qz_level_end"));
  // The vendor gets level_index as a number, while the hosted service above gets it as text.
  EXPECT_EQ(ShapeOf(vendor.LastEvent("qz_level_start"), 14),
            "'rcid' 'progression_id' 'device_category' level_index ref_level_index level_difficulty_tier "
            "attempt_number level_badge level_time_seconds crown_rush 'has_quillon' schema_version "
            "'install_date' 'media_source'");
  EXPECT_EQ(vendor.LastEvent("qz_level_end").TextOf("coins_remaining"), std::to_string(match->CoinRemaining));
}

TEST(PlayedGame, NeedsNoneOfTheServices) {
  for (const std::string trouble : {R"({"fails": true})", R"({"present": false})", R"({"seconds": 3})"}) {
    SCOPED_TRACE(trouble);
    std::string standIns;
    for (const std::string name :
         {"Firebase", "Analytics", "Attribution", "Facebook", "VendorAnalytics", "RemoteConfig"}) {
      // Builds the members of one JSON object, such as "Firebase": {"fails": true}, "Analytics":
      // {"fails": true}; the first gets no comma before it.
      standIns += (standIns.empty() ? "\"" : ", \"") + name + "\": " + trouble;
    }
    WholeGame game({.profiles = {R"({"standIns": {)" + standIns + "}}"}});
    WinAndWait(game);
    game.Allow("The service");
    game.Allow("no value found in the defaults");
    game.Allow("Facebook failed to initialize");
  }
}

TEST(AnalyticsPages, SendWhatTheTesterAsksForAndKeepTheTokenOutOfTheLog) {
  ServicesAlone game({.profiles = {"tester"}});
  game.Agree();
  Tester::Open(game, "Analytics");
  // Cleared after the page has opened, so that the count below holds just what the button sends.
  Hosted().events.clear();
  Tester::Press(game, "Test Common Events");
  game.Wait(4);
  EXPECT_THAT(Tester::Page(), HasSubstr("Done Inited"));
  EXPECT_EQ(Hosted().CountEvents("qz_ads"), 384);

  Tester::Open(game, "Firebase Analytics");
  Tester::Press(game, "Truncate data");
  EXPECT_THAT(Tester::Page(), HasSubstr("requires validation"));
  Tester::Press(game, "Log event with 30 params");
  EXPECT_TRUE(game.Logged("too many parameters"));
  Tester::Press(game, "Log custom event");
  // The dialogs come one after another. The frames after a press give the answered one time to go,
  // or Newest() could return it again and the next one would stay unanswered.
  for (int dialog = 0; dialog < 3; ++dialog) {
    game.PlayUntil([] { return bool(Platform::AlertPanel::Newest()); });
    Platform::AlertPanel::Newest()->Press(Platform::AlertPanel::Button::Positive);
    game.Frames(3);
  }
  // The event with 30 parameters was refused with the logged complaint, so it must not be among
  // the recorded ones.
  EXPECT_EQ(Hosted().CountEvents("test_30_params_event"), 0);
  EXPECT_EQ(Hosted().LastEvent("test_event").TextOf("test_param"), "test_value");

  Tester::Open(game, "Firebase Installations");
  Tester::Press(game, "Log Tokens");
  EXPECT_THAT(Tester::Page(), HasSubstr("local-token"));
  EXPECT_TRUE(game.Logged("Id:\nlocal-installation"));
  EXPECT_FALSE(game.Logged("local-token"));
}

}  // namespace

/*
 * Walks through the tester's ad pages, pressing their buttons and reading the text that each page
 * shows afterwards. The steps build on each other: the video forced on the Ads page supplies the
 * reward count checked there, and its revenue is looked up later on the Paid Events Aggregator
 * page.
 */
#include <gmock/gmock.h>

#include "platform/popups/AlertPanel.h"
#include "support/Photograph.h"
#include "support/Tester.h"
#include "support/WholeGame.h"

using testing::HasSubstr;

TEST(AdsPages, ShowWhatTheirButtonsDid) {
  WholeGame game(
      {.profiles = {"tester", R"({"remote": {"AdsConfig": {"AdUnits": {"FastRewarded": "fast"}}}})"},
       .level = 20});
  game.Play(2);
  // The long last frame carries the page past a full second, so that text which changes with time
  // is up to date when read.
  const auto after = [&](const std::string& label) {
    Tester::Press(game, label);
    game.Frames(3);
    game.Frame(1.1);
    return Tester::Page();
  };
  Tester::Open(game, "Paid Events Aggregator");
  Tester::Press(game, "Show Interstitial");
  game.Play(0.3);
  EXPECT_TRUE(game.Sees("No Interstitial was shown"));
  Platform::AlertPanel::Newest()->Close();
  game.Play(0.3);

  Tester::Open(game, "Ads");
  Tester::Press(game, "Add $1 to LTV");
  after("Show Ad Timers");
  EXPECT_THAT(Tester::TextsOn(game.Find("AdsTimersDebugView")), HasSubstr("FooterUnit"));
  Photograph(game, "AdsPage");
  EXPECT_THAT(after("Show Footer Data"), HasSubstr("Ad Unit ID: local-footer"));
  after("Show Mrec Data");
  for (const char* label :
       {"Set x,y to center of screen", "Create Mrec Placeholder", "Remove all Mrec visibility bans"})
    after(label);
  EXPECT_THAT(after("Show Mrec at Placeholder"), HasSubstr("MRec Visible: True"));
  after("Hide mrec");
  EXPECT_THAT(after("Show Interstitial Data"), HasSubstr("#1 Ad  | Tries: 0"));
  after("Show Rewarded Data");
  after("Force Show Fast Rewarded");
  game.WatchAd();
  game.Frame(1.1);
  EXPECT_THAT(Tester::Page(), HasSubstr("rewardUser: 1"));

  Tester::Open(game, "Paid Events Aggregator");
  game.Frame(1.1);
  // Amounts are in micros: 1000000 is the dollar added by the button, and 100000 is $0.10.
  EXPECT_THAT(Tester::Page(),
              testing::AllOf(HasSubstr("RewardedVideo\tdummy\t1000000"), HasSubstr("100000 ($0.10)")));
}

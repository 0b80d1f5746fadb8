/*
 * Runs many events side by side over chosen dates and checks that their buttons fit on the home
 * screen and that their windows greet the player neither too seldom nor too often. CrowdedOut
 * forces the buttons of running events on and reports those that found no place. GoOnUntilFree
 * taps through whatever opens until the play button stays free, and PlayADay uses it around one
 * won level while noting which events showed themselves. Events are found by scanning the scenes
 * for their controllers.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <set>

#include "ads/Ads.h"
#include "ads/wrappers/FooterAd.h"
#include "engine/storage/Preferences.h"
#include "liveops/BaseChallengeController.h"
#include "liveops/ChallengeShowButton.h"
#include "platform/time/LocalTimeService.h"
#include "screens/LoomwickView.h"
#include "screens/home/ButtonScreenManager.h"
#include "support/EventGame.h"

namespace {

bool MayRunNow(const Screens::SideButton& column) {
  const auto& button = dynamic_cast<const LiveOps::ChallengeShowButton&>(column);
  const std::string& name = button.Name();
  // These four count as running on any day. The name is tested first, so their controller is never
  // consulted.
  const bool keepsNoWeek = name == "RenovateButton" || name == "JigsawButton" || name == "NoAdsButton" ||
                           name == "FortuneWheelButton";
  return keepsNoWeek || button.ChallengeController->IsEnabled();
}

// As for a player who has met every event and finished none.
std::vector<std::string> CrowdedOut(Screens::ButtonScreenManager& columns, std::size_t& running) {
  std::vector<std::string> names;
  for (const auto* side : {&columns.GetLeftSideButtons(), &columns.GetRightSideButtons()}) {
    // The flags of a whole side are set before the refresh, so that the layout shares out the room
    // among all of them at once.
    for (const auto& button : *side)
      button->IShouldBeActiveNow = MayRunNow(*button);
    columns.RefreshSideViews();
    for (const auto& button : *side) {
      // Adds to the caller's count across both sides, so the caller has to start it at zero.
      running += button->IShouldBeActiveNow;
      if (button->IShouldBeActiveNow && !button->Object().ActiveSelf()) names.push_back(button->Name());
    }
  }
  return names;
}

// The shortest phone with a banner has the least room. Windows open and close at midnight and at ten.
TEST(AllEvents, EachThatRunsHasItsButtonAtHomeOnEveryDayOfTheWeek) {
  EventGame game({.events = {"*"}, .date = "2026-03-09T09:00", .level = 60, .onShippedDays = true});
  for (const char* moment : {"09T12", "10T12", "11T12", "12T09", "12T12", "13T12", "14T12", "15T12"}) {
    game.ReturnAt(std::string("2026-03-") + moment + ":00");
    // The banner takes room from the columns, so measuring before it has a height would be too
    // kind.
    game.PlayUntil([] {
      const auto* footer = Ads::Ads::Instance()->Footer();
      return footer && footer->SizeInPixels().y > 0;
    });
    game.Play(1);
    std::size_t running = 0;
    EXPECT_THAT(CrowdedOut(Screens::LoomwickView::Get()->GetHomeButtonScreenManager(), running),
                testing::IsEmpty())
        << moment;
    // Without a lower bound, a day on which nothing ran would pass as one with nothing crowded
    // out.
    EXPECT_GE(running, 7u) << moment;
  }
}

// As a player who joins whatever is offered.
void GoOnUntilFree(EventGame& game, const char* playButton) {
  // The order matters: the first name that can be tapped wins, so an offer is joined before it is
  // closed.
  constexpr std::array ways{"Start", "Continue", "OpenChest",      "TapAnywhere",
                            "Close", "Claim",    "Tap to continue"};
  double freeSince = game.clock.steady;
  // The play button must stay free for 2 seconds on end. Each frame in which it is covered moves
  // the start forward, so a window that opens a second late is still dealt with. After 120 seconds
  // the test gives up.
  for (const double end = freeSince + 120; game.clock.steady < freeSince + 2; game.Frame(0.2)) {
    ASSERT_LT(game.clock.steady, end) << game.Texts();
    if (game.finger.CanTap(playButton)) continue;
    freeSince = game.clock.steady;
    const auto way = std::ranges::find_if(ways, [&](const char* name) { return game.finger.CanTap(name); });
    if (way != ways.end()) game.finger.Tap(*way);
  }
}

// Gives the events that opened by themselves before the level.
std::set<std::string> PlayADay(EventGame& game) {
  std::set<std::string> greetings;
  // The hook writes to a local set by reference, so it must be taken off before this function
  // returns. Taking it off before the win also keeps events that open after the level out of the
  // result.
  game.afterFrame = [&] {
    for (const auto* event : Engine::Scenes::FindAll<LiveOps::BaseChallengeController>()) {
      if (event->IsVisible()) greetings.insert(event->GetChallengeName());
    }
  };
  GoOnUntilFree(game, "HomePlayButton/PlayButton");
  game.afterFrame = nullptr;
  game.WinLevel();
  GoOnUntilFree(game, "NextLevel/PlayButton");
  return greetings;
}

// The time service answers while the home screen waits for it, in the middle of its dispatch, and only when
// it is asked again.
TEST(AllEvents, InviteAtHomeAlsoWhenTheTrustedTimeComesLate) {
  for (const auto* time : {R"({"seconds": 8})", R"({"seconds": 1})", R"({"fails": true})"}) {
    EventGame game({.events = {"Weekly", "Tournament"},
                    .date = "2026-03-06T12:00",
                    .level = 60,
                    .profiles = {std::string(R"({"standIns": {"Time": )") + time + "}}"}});
    // After 5 seconds the first service is still waiting, the second has answered and the third
    // has failed. From here on calls may succeed, so each case must reach both invitations within
    // 40 seconds.
    game.Play(5);
    Platform::LocalTimeService::Get().fails = false;
    std::set<std::string> invited;
    ASSERT_TRUE(game.PlayUntil(
        [&] {
          for (const auto* event : Engine::Scenes::FindAll<LiveOps::BaseChallengeController>()) {
            // The names are gathered over many frames because one window has to be closed before
            // the other can show.
            if (event->IsVisible()) invited.insert(event->GetChallengeName());
          }
          if (game.finger.CanTap("Continue")) game.finger.Tap("Continue");
          return invited.size() == 2;
        },
        40))
        << time;
  }
}

// Without the pass and the player's own cycles, which keep no week.
TEST(AllEvents, AtMostThreeGreetWhoComesEveryDay) {
  EventGame game({.events = {"DailyReward", "Wheel", "Weekly", "Gems", "Race", "River", "Tournament",
                             "PickOne", "EndlessSale", "PuzzleSale"},
                  .date = "2026-03-08T18:00",
                  .level = 52,
                  .saved = [] { Engine::Preferences::SetInt("showedRiverTutorial", 1); },
                  .onShippedDays = true});
  // The first day is played but not counted, so greetings that belong to a first visit do not
  // weigh on the limit of three.
  PlayADay(game);
  std::set<std::string> met;
  for (const char* day : {"09", "10", "11", "12", "13", "14", "15"}) {
    game.ReturnAt(std::string("2026-03-") + day + "T18:00");
    const auto greetings = PlayADay(game);
    EXPECT_THAT(greetings, testing::SizeIs(testing::Le(3))) << day;
    met.insert(greetings.begin(), greetings.end());
  }
  EXPECT_THAT(met, testing::SizeIs(7)) << "all but the sales, which wait for a win";
}

}  // namespace

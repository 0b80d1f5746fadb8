/*
 * Checks that a press made too soon after a button appears is ignored, while the same press a
 * moment later works. Each case brings the game to a button, reads a number that the press would
 * change, taps early, and then taps again.
 */
#include <gtest/gtest.h>

#include "engine/objects/Scenes.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Button.h"
#include "metagame/DataManager.h"
#include "support/EventGame.h"
#include "support/Observed.h"

namespace {

using Metagame::DataManager;

// A press that was meant for what the player saw a moment ago.
struct HastyPress {
  EventGame::Options game;
  std::function<void(EventGame&)> reach;
  const char* button;  // comes under the hand then
  double wait;         // seconds until it counts
  // Only the difference between two readings matters, so coins, a count of reports and a flag of 0
  // or 1 all serve.
  std::function<int(EventGame&)> changes;
};

void RunOutOfTime(EventGame& game) {
  game.OpenLevel();
  DataManager::Get()->DecreaseTimer(10'000);
}

void TryAgainWithoutLives(EventGame& game) {
  game.OpenLevel();
  // Leaves a running level by its pause panel and asks for another attempt, which with the only
  // life lost leads to the refill.
  for (const char* button : {"PauseButton", "Quit", "QuitLevel", "TryAgain"}) {
    game.Play(0.5);
    game.Tap(button);
  }
}

int Coins(EventGame&) {
  return AmountOwned("coins");
}

TEST(HastyPresses, CostNothingUntilAMomentLater) {
  const auto reports = [](const char* event) { return [event](EventGame&) { return TimesReported(event); }; };
  const HastyPress cases[] = {
      {{.items = {{"coins", 500}}}, RunOutOfTime, "ReviveForCoins", 1, Coins},
      {{.profiles = {"ads"}}, RunOutOfTime, "Replay", 1, reports("qz_level_end")},
      {{},
       [](EventGame& game) {
         game.OpenLevel();  // once, since the first time the panel teaches
         game.GiveUpLevel();
         game.Tap("HomePlayButton/PlayButton");
       },
       "StartLevel",
       0.4,
       [](EventGame&) { return int(DataManager::Get()->LevelIsActive()); }},
      {{.items = {{"coins", 500}, {"lives", 1}}}, TryAgainWithoutLives, "RefillLives", 0.4, Coins},
      {{.events = {"River"},
        .date = "2026-03-04T12:00",
        .level = 60,
        .saved = [] { Engine::Preferences::SetInt("showedRiverTutorial", 1); }},
       [](EventGame&) {},
       "Continue",
       0.4,
       reports("qz_challenge_start")},
      {{.items = {{"powerup3", 1}}},
       [](EventGame& game) {
         game.OpenLevel();
         game.Tap("hammer");
       },
       "hammer",
       0.5,
       [](EventGame& game) { return int(game.finger.CanTap("CancelPowerUp")); }},
  };
  for (const HastyPress& c : cases) {
    SCOPED_TRACE(c.button);
    EventGame game(c.game);
    c.reach(game);
    ASSERT_TRUE(game.PlayUntil([&] { return Engine::Scenes::FindObject(c.button); }));
    const int before = c.changes(game);
    // With a wait of 0.4 the early tap falls at 0.25 seconds and the check at 0.55. An early press
    // that was merely held back until the wait ended would therefore be noticed, too.
    game.Play(c.wait - 0.15);
    game.finger.TapOver(game.Find(c.button).Need<Engine::Button>());
    game.Play(0.3);
    EXPECT_EQ(c.changes(game), before);
    game.finger.Tap(c.button);
    game.Play(1);
    EXPECT_NE(c.changes(game), before);
  }
}

}  // namespace

/*
 * Plays the whole game through the WholeGame harness and checks that level, lives, coins and
 * streak come out right after wins, defeats, pauses, kills and damaged saves. Tests build a game
 * at a chosen level, drive it by taps or by direct calls to DataManager, and then read the result
 * back through DataManager, AmountOwned and FlowState. What passes from one launch to the next is
 * the preferences file, so a test that kills or restarts the game is really asking what had been
 * written by then. Some tests go further and put a file of their own in place before the next
 * start.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/base/Device.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "engine/storage/PreferencesXml.h"
#include "metagame/DataManager.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "puzzle/LevelController.h"
#include "store/StoreOpenOrigin.h"
#include "support/Observed.h"
#include "support/WholeGame.h"

using Engine::Preferences;
using Metagame::DataManager;
using Metagame::GameFlowState;

namespace {

// The cast drops the fraction: with 59.7 seconds left, 59 are taken off and the other 0.7 has to
// run out during the wait. The result of ComesTo is not checked here, so a level that fails to end
// shows up only in the caller's next step.
void RunOutOfTime(WholeGame& game) {
  DataManager::Get()->DecreaseTimer(
      static_cast<int>(DataManager::Get()->CurrentLevelRuntimeData()->TimeRemaining()));
  ComesTo(game, GameFlowState::LevelVisuallyCompleted);
}

// Reads the file itself and not the values held by Preferences, so a change that has not been
// written yet does not appear.
std::string OnTheDisk() {
  return Engine::Files::ReadAll(Preferences::FilePath());
}

// The game has to be dead before the file is replaced, or it could still write its own state over
// it. The change comes after the write because it is meant to alter the restored save. Both
// arguments are captured by copy, since the hook stays in game.setup after this function has
// returned.
void StartAgainWith(
    WholeGame& game, const std::string& disk, const std::function<void()>& change = [] {}) {
  game.Kill();
  game.setup.prepare = [disk, change] {
    Engine::Files::WriteAtomically(Preferences::FilePath(), disk);
    change();
  };
  game.Start();
}

// The three values are compared as one tuple, so a new level with the old coins equals neither the
// state before a win nor the one after it. Callers reach the streak by its position, std::get<2>.
auto Standing() {
  return std::tuple(DataManager::Get()->GlobalLevelIndex(), AmountOwned("coins"),
                    DataManager::Get()->GetCurrentWinningStreak());
}

constexpr int LevelWithoutLessons = 3;

}  // namespace

TEST(WholeFlow, ANewPlayersFirstHourIsRemembered) {
  for (const bool hasLives : {true, false}) {
    SCOPED_TRACE(hasLives ? "funded by purchases" : "funded by ads");
    // The second profile fixes the revive price at 100 coins, which the check of coins - 100 after
    // the restart relies on.
    WholeGame game(
        {.profiles = {hasLives ? "{}" : "ads", R"({"records": {"RevivePrice": {"coinsCost": 100}}})"}});
    EXPECT_TRUE(game.Sees("Slide the block"));
    // Three wins from level 1 lead to level 4, the index expected after the restart.
    for (int level = 1; level <= 3; ++level) {
      game.WinLevel();
      game.LeaveResults();
    }
    // Only the run with lives opens level 4 by hand; the run with ads has to arrive at the hammer
    // lesson without that.
    if (hasLives) game.OpenLevel();
    ASSERT_TRUE(game.PlayUntil([&] { return game.Sees("The hammer breaks"); }));
    game.SitThroughLessons();
    ASSERT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
    // Taken after the lessons and before the revive, so that the price of the revive is the only
    // difference left to find later.
    const int coins = AmountOwned("coins");
    Engine::Device::Current().network = Engine::Device::Network::None;  // or a video may be the only offer
    RunOutOfTime(game);
    game.Tap("ReviveForCoins");
    ASSERT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
    EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("0:59"); }, 5));
    game.GiveUpLevel();
    EXPECT_EQ(AmountOwned("lives"), hasLives ? 4 : 5);
    // A life takes 30 minutes to return. These 20 are too few, so four lives are still expected
    // after the restart; the 10 minutes that follow complete the half hour, which proves that the
    // wait carries on across launches.
    game.Leave(20 * 60);

    game.Restart();
    EXPECT_EQ(DataManager::Get()->GlobalLevelIndex(), 4);
    EXPECT_EQ(AmountOwned("coins"), coins - 100);
    EXPECT_EQ(AmountOwned("lives"), hasLives ? 4 : 5);
    game.Leave(10 * 60);
    EXPECT_TRUE(game.PlayUntil([] { return AmountOwned("lives") == 5; }, 2));
  }
}

TEST(WholeFlow, AVideoRevivesWithoutCoins) {
  WholeGame game({.profiles = {"ads"}, .level = LevelWithoutLessons});
  game.OpenLevel();
  ASSERT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
  // The network stays on in this test, unlike in the one above, because the revive depends on a
  // video.
  game.Play(3);  // the video loads
  const int coins = AmountOwned("coins");
  RunOutOfTime(game);
  game.Tap("ReviveForVideo");
  game.WatchAd();
  EXPECT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
  // RunOutOfTime leaves next to nothing on the timer, so more than ten seconds can only come from
  // the revive.
  EXPECT_GT(DataManager::Get()->CurrentLevelRuntimeData()->TimeRemaining(), 10);
  EXPECT_EQ(AmountOwned("coins"), coins);
}

TEST(WholeFlow, AClearedTrayIsWonWhateverThePlayerDoesInItsLastSecond) {
  using What = std::function<void(WholeGame&)>;
  const auto kill = [](WholeGame& game) {
    game.Kill();
    game.Start();
  };
  // Each case strikes after the last drag and before the win has been shown: a kill, a kill after
  // five seconds away, panels and a store on top, and a timer drained by 1000.
  const What cases[] = {kill,
                        [&](WholeGame& game) {
                          game.Leave(5);
                          kill(game);
                        },
                        [](WholeGame& game) {
                          DataManager::Get()->ShowPauseGamePanel();
                          DataManager::Get()->ShowRestartPanel();
                          DataManager::Get()->OpenCompactStore(Store::StoreOpenOrigin::Freeze, false, true);
                          // Two seconds go by under the open store. The flow has to hold at
                          // LevelWon for that long and may move on to the results only after Back.
                          game.Play(2);
                          EXPECT_EQ(FlowState(), GameFlowState::LevelWon)
                              << "the results don't cover a store";
                          game.Back();
                        },
                        [](WholeGame&) { DataManager::Get()->DecreaseTimer(1000); }};
  for (std::size_t i = 0; i < std::size(cases); ++i) {
    SCOPED_TRACE(i);
    WholeGame game({.level = LevelWithoutLessons});
    const auto& board = game.Find<RUV::Core::LevelController>();
    game.OpenLevel();
    game.PlayUntil(WholeGame::BoardTakesDrags);
    game.DragOutThePieces();
    EXPECT_LT(board.PiecesDestroyed(), board.TotalNumberOfPieces()) << "it's still on its way out";
    cases[i](game);
    // After a kill the new launch may stand at Home, where no results will come, so they are
    // awaited only in the other states.
    if (FlowState() != GameFlowState::Home) EXPECT_TRUE(ComesTo(game, GameFlowState::Results));
    // Level 3 + 1 = 4 with all five lives: the win counted and no life was charged for leaving.
    EXPECT_EQ(std::pair(DataManager::Get()->GlobalLevelIndex(), AmountOwned("lives")),
              std::pair(LevelWithoutLessons + 1, 5));
  }
}

TEST(WholeFlow, APauseThatTakesTheLastPieceOutOfTheHandNearItsExitWins) {
  constexpr int LevelOfOnePiece = 1;
  // Four interruptions that arrive while the finger still holds the only piece. They have to end
  // the drag in a way that counts the piece as out.
  const std::function<void(WholeGame&)> pauses[] = {
      [](WholeGame& game) { game.Leave(5); }, [](WholeGame&) { DataManager::Get()->ShowPauseGamePanel(); },
      [](WholeGame&) { DataManager::Get()->ShowRestartPanel(); },
      [](WholeGame&) { DataManager::Get()->DecreaseTimer(1000); }};
  for (std::size_t i = 0; i < std::size(pauses); ++i) {
    SCOPED_TRACE(i);
    WholeGame game({.level = LevelOfOnePiece});
    const auto& board = game.Find<RUV::Core::LevelController>();
    game.FlingFirstPiece({0, 4});
    ASSERT_EQ(board.GetPieces().size(), 1U) << "it's still in the hand";
    pauses[i](game);
    EXPECT_TRUE(ComesTo(game, GameFlowState::Results));
    EXPECT_EQ(std::pair(DataManager::Get()->GlobalLevelIndex(), AmountOwned("lives")),
              std::pair(LevelOfOnePiece + 1, 5));
  }
}

TEST(WholeFlow, ALastStrikeUnderAPanelWinsWhateverIsThenChosenThere) {
  const char* confirmRestart = "RestartPanel/Container/Panel/Line/Restart";
  // Each list holds the buttons to tap in order. The restart is confirmed by tapping the same
  // button twice, hence the repeated path.
  for (const std::vector<const char*>& choice : {std::vector{"Resume"},
                                                 {"Quit", "QuitLevel"},
                                                 {"RestartPanel/Container/Panel/Close"},
                                                 {confirmRestart, confirmRestart}}) {
    WholeGame game({.level = LevelWithoutLessons});
    auto& board = game.Find<RUV::Core::LevelController>();
    const bool restarts = std::string_view(choice[0]).starts_with("RestartPanel");
    // The panel opens from inside the removal of the last piece, the earliest moment at which the
    // board is empty. While pieces remain the handler does nothing.
    board.OnPieceRemovedFromBoard.Add([&](auto&, auto*) {
      if (!board.GetPieces().empty()) return;
      restarts ? DataManager::Get()->ShowRestartPanel() : DataManager::Get()->ShowPauseGamePanel();
    });
    game.WinLevel();
    game.Play(1);
    EXPECT_EQ(FlowState(), GameFlowState::LevelWon);
    for (const char* button : choice) {
      game.Tap(button);
      game.Play(0.5);  // what will be lost has to be in sight for a moment
    }
    EXPECT_TRUE(ComesTo(game, GameFlowState::Results));
    EXPECT_EQ(AmountOwned("lives"), 5);
  }
}

TEST(WholeFlow, OnlyAGameThatWasNeverOnlineWaitsForItsCampaign) {
  WholeGame game({.level = LevelWithoutLessons});
  game.Quit();
  // The first launch was online, so the second has no reason to wait although it is offline now.
  // The log line checked at the end shows that the campaign data really failed and did not simply
  // arrive quickly.
  game.setup.profiles = {"offline"};
  const double launch = game.clock.steady;
  game.Start();
  EXPECT_LT(game.clock.steady - launch, 2);
  EXPECT_TRUE(game.Logged("got conversion data error"));
}

TEST(WholeFlow, BeingKilledInALevelCostsOneLifeWhichComesBack) {
  WholeGame game({.level = LevelWithoutLessons});
  game.OpenLevel();
  game.Frame();
  // The second round kills a game in which this test has opened no level, so the count has to stay
  // at 4 and not fall to 3.
  for (int launch = 0; launch < 2; ++launch) {
    game.Kill();
    game.Start();
    EXPECT_EQ(AmountOwned("lives"), 4);
  }
  game.Leave(30 * 60);
  EXPECT_TRUE(game.PlayUntil([] { return AmountOwned("lives") == 5; }, 2));
}

TEST(WholeFlow, ALifeLostByClosingTheGameComesBackWhileItIsClosed) {
  // One life is lost by the kill, and one returns for every full 30 minutes away. From 3 lives the
  // kill leaves 2; 61 minutes bring two back, making 4, and 91 bring three, making 5. The last
  // case lacks the key that marks a newer save, and there even 999 minutes leave 4.
  const struct {
    int lives, minutesAway, livesThen;
    bool isOldSave = false;
  } cases[] = {{5, 29, 4}, {5, 31, 5}, {3, 61, 4}, {3, 91, 5}, {5, 999, 4, true}};
  for (const auto& [lives, minutesAway, livesThen, isOldSave] : cases) {
    SCOPED_TRACE(std::to_string(lives) + " lives, minutes away: " + std::to_string(minutesAway));
    WholeGame game({.level = LevelWithoutLessons, .items = {{"lives", lives}}});
    game.OpenLevel();
    if (isOldSave) Preferences::Delete("lives-stake-is-back");
    game.Frame();
    game.Kill();
    game.PassTime(minutesAway * 60);
    game.Start();
    EXPECT_EQ(AmountOwned("lives"), livesThen);
  }
}

TEST(WholeFlow, ALevelThatOpensByItselfTakesNoBooster) {
  WholeGame game({.level = 2});
  // The booster is switched on before the restart, and the level is then found active without any
  // call to OpenLevel. Its amount must not have changed.
  DataManager::Get()->GetInventoryManager().Item("extra_time_booster").Active = true;
  const int owned = AmountOwned("extra_time_booster");
  game.Restart();
  EXPECT_TRUE(DataManager::Get()->LevelIsActive());
  EXPECT_EQ(AmountOwned("extra_time_booster"), owned);
}

TEST(WholeFlow, BeingKilledInALevelWhileLivesAreFreeCostsNoneWheneverTheGameIsStartedAgain) {
  WholeGame game({.level = LevelWithoutLessons});
  DataManager::Get()->BuyUnlimitedItemFromStore("lives", 10);
  game.OpenLevel();
  game.Frame();
  game.Kill();
  // Eleven minutes outlast the ten free ones, so lives are no longer free at the next start. What
  // counts is that they were free when the level was begun; the second kill, without that cover,
  // costs one.
  game.PassTime(11 * 60);
  game.Start();
  EXPECT_FALSE(DataManager::Get()->HasUnlimitedLives());
  EXPECT_EQ(AmountOwned("lives"), 5);
  game.OpenLevel();
  game.Frame();
  game.Kill();
  game.Start();
  EXPECT_EQ(AmountOwned("lives"), 4);
}

TEST(WholeFlow, AWinIsOnTheDiskAtTheEndOfItsFrame) {
  WholeGame game({.profiles = {"sample"}, .level = LevelWithoutLessons});
  game.OpenLevel();
  game.Play(0.5);
  DataManager::Get()->OnLevelWon();
  // No frame runs between the win and the kill, so the win is lost: still level 3, and one life
  // gone. The second half differs only by a single Frame(), after which level 4 is found and no
  // further life is missing.
  game.Kill();
  game.Start();
  EXPECT_EQ(std::pair(DataManager::Get()->GlobalLevelIndex(), AmountOwned("lives")),
            std::pair(LevelWithoutLessons, 4));

  game.OpenLevel();
  game.Play(0.5);
  DataManager::Get()->OnLevelWon();
  game.Frame();
  game.Kill();
  game.Start();
  EXPECT_EQ(std::pair(DataManager::Get()->GlobalLevelIndex(), AmountOwned("lives")),
            std::pair(LevelWithoutLessons + 1, 4));
}

TEST(WholeFlow, KilledAtAnyFrameOfAWinThePlayerStandsBeforeOrAfterIt) {
  // As shipped, a streak shows only after two wins.
  const char* streakAtOnce = R"({"records": {"WinningStreakTierAndTimeBehaviour":
      {"tiers": [{"levelsToUnlock": 1}, {"levelsToUnlock": 3}, {"levelsToUnlock": 4}]}}})";
  for (const char* strategy : {"{}", "ads"}) {
    SCOPED_TRACE(strategy);
    WholeGame game({.profiles = {strategy, streakAtOnce}, .level = 26});
    game.OpenLevel();
    const auto before = Standing();
    game.Frames(2);
    // A set, because most frames leave the file as it was: each distinct content then costs one
    // restart and not each frame.
    std::set<std::string> disks{OnTheDisk()};
    game.WinLevel();  // ends with the frame of the win
    for (int frame = 0; frame < 400; ++frame, game.Frame())
      disks.insert(OnTheDisk());
    const auto after = Standing();
    // Guards the test itself. If the streak did not go from 0 to 1, a save that mixes old and new
    // values could pass unnoticed.
    ASSERT_EQ(std::pair(std::get<2>(before), std::get<2>(after)), std::pair(0, 1));

    std::set<decltype(Standing())> found;
    for (const std::string& disk : disks) {
      StartAgainWith(game, disk);
      found.insert(Standing());
    }
    // Equality asks for two things: no launch lands between the two states, and both of them do
    // occur among the saved files.
    EXPECT_EQ(found, (std::set{before, after}));
  }
}

TEST(WholeFlow, TheSampleGameWalksTheFlowWithItsButtons) {
  WholeGame game({.profiles = {"sample"}, .items = {{"freeze", 1}}});
  game.Tap("freeze");
  EXPECT_TRUE(game.Sees("frozen for"));
  // The sample's buttons follow the flow: the animation can be ended only after Win, and once Win
  // is tapped Lose is closed.
  EXPECT_FALSE(game.finger.CanTap("End animation"));
  game.Tap("Win");
  EXPECT_FALSE(game.finger.CanTap("Lose"));
  game.Tap("End animation");
  EXPECT_TRUE(ComesTo(game, GameFlowState::Results));
  EXPECT_EQ(DataManager::Get()->GlobalLevelIndex(), 2);
}

TEST(WholeFlow, UnreadableRecordsAreSetAsideAndTheRestIsKept) {
  const std::vector<std::string> damaged = {"level-data-for-skill", "level-attempt", "powerup1_InventoryItem",
                                            "Lives_Refresh_Timer", "APP_TIME_SAVE_KEY"};
  // The records are spoiled in the hook for saved data, so the first launch already meets them.
  // Each must be logged and its text kept under the key with "_unreadable" added.
  WholeGame game({.level = 20, .items = {{"coins", 1234}}, .saved = [&] {
                    for (const std::string& key : damaged)
                      Preferences::SetString(key, "{]");
                  }});
  for (const std::string& key : damaged) {
    EXPECT_TRUE(game.Logged("\"" + key + "\" can't be read")) << key;
    EXPECT_EQ(Preferences::GetString(key + "_unreadable"), "{]");
  }
  game.Restart();
  EXPECT_EQ(DataManager::Get()->GlobalLevelIndex(), 20);
  EXPECT_EQ(AmountOwned("coins"), 1234);
}

TEST(WholeFlow, AnyOneRecordCanBeGarbage) {
  WholeGame game({.level = 500, .items = {{"coins", 1234}}});
  game.OpenLevel();
  game.Play(0.5);
  DataManager::Get()->OnLevelWon();
  game.Restart();
  const std::string disk = OnTheDisk();
  const int coins = AmountOwned("coins");

  for (const auto& [key, value] : Engine::PreferencesXml::Read(disk)) {
    const auto* text = std::get_if<std::string>(&value);
    // Only text that looks like a JSON object or array is spoiled; numbers and plain strings are
    // passed over.
    if (!text || !(text->starts_with('{') || text->starts_with('['))) continue;
    if (key.ends_with("_Tutorial_step") && !key.starts_with("Hammer")) continue;
    SCOPED_TRACE(key);
    // Every round starts from the same saved file, so exactly one record is damaged at a time.
    StartAgainWith(game, disk, [key = key] { Preferences::SetString(key, "{]"); });
    EXPECT_TRUE(game.Logged("\"" + key + "\" can't be read"));
    EXPECT_EQ(DataManager::Get()->GlobalLevelIndex(), 501);
    // A spoiled coins record may lose the amount, but damage to another record must not touch it.
    EXPECT_TRUE(key.starts_with("coins") || AmountOwned("coins") == coins);
  }
}

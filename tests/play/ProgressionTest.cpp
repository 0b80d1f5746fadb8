/*
 * Tests which board, time and backdrop belong to a level number. Past the end of the library a
 * board is drawn again, and the choice is saved in the preferences, so tests read it back from
 * there or plant a bad one. Other tests send a board or a time multiplier as remote values, which
 * have to arrive before the level is opened.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "OpenLevel.h"
#include "engine/storage/Json.h"
#include "engine/storage/Preferences.h"
#include "play/RuvDataManager.h"
#include "puzzle/levels/LevelsLibrary.h"
#include "puzzle/remote/RcLevelCompressionDecompression.h"
#include "puzzle/remote/RcProgression.h"
#include "support/RemoteValues.h"

using Play::RuvDataManager;

namespace {

Play::EndlessModeProperties SavedEndlessChoice() {
  return Engine::Json::Read<Play::EndlessModeProperties>(
      Engine::Preferences::GetString(RuvDataManager::EndlessHistoryPlayerPrefKey));
}

}  // namespace

TEST(Progression, PastTheEndALevelKeepsTheBoardThatWasDrawnForIt) {
  OpenLevelGame game({.level = 500});
  // A copy, not a reference, because it is compared after the game has been restarted.
  const Puzzle::LevelDataScriptable board = *game.Board().LevelRecord();
  const Puzzle::LevelsLibrary& library = Puzzle::LevelsLibrary::BuiltIn();
  EXPECT_NE(board.exits, library.GetLevel(SavedEndlessChoice().levelIndexInProgression).levelId->exits)
      << "mirrored";
  // Asking for the time of later levels may draw boards for them; that must not replace the one
  // saved for level 500.
  for (int level = 501; level < 510; ++level)
    game.Data().GetLevelDefaultTimeDuration(level);

  game.Restart();
  game.OpenLevel();
  EXPECT_EQ(*game.Board().LevelRecord(), board);
}

TEST(Progression, DrawsLateBoardsOfTheSameHardnessThatWereNotPlayedLately) {
  WholeGame game({.level = 500});
  const Puzzle::LevelsLibrary& library = Puzzle::LevelsLibrary::BuiltIn();
  const int count = library.GetLevelsCount();
  for (int level = 501; level < 560; ++level) {
    // Read before the draw, since drawing adds to the saved list and the new board would then
    // count as recent.
    const std::vector<int> recent = SavedEndlessChoice().lastIndexesUsed;
    // Later levels repeat the library without its first 100 boards. With 300 boards, level 501
    // gives 100 + 200 % 200 = 100 and level 502 gives 101. The formula needs more than 100 boards
    // and at most 500, or the remainder fails or turns negative.
    const int wrapped = 100 + (level - count - 1) % (count - 100);
    const int drawn =
        RuvDataManager::Get()->GetWrappedLevelRuntimeInformation(level, true).IndexInProgression;
    EXPECT_GE(drawn, 100);
    EXPECT_EQ(library.GetLevel(drawn).hardnessInt, library.GetLevel(wrapped).hardnessInt);
    // The plain repeat is allowed even if it was played lately, so a hardness with few boards
    // still yields one.
    EXPECT_TRUE(drawn == wrapped || std::ranges::count(recent, drawn) == 0);
  }
  // After 59 draws the list holds just 21 entries, so it is trimmed and does not grow with the
  // player.
  EXPECT_EQ(SavedEndlessChoice().lastIndexesUsed.size(), 21u);
}

TEST(Progression, AChoiceOutsideTheProgressionIsSetAside) {
  OpenLevelGame game({.level = 500, .saved = [] {
                        Engine::Preferences::SetString(
                            RuvDataManager::EndlessHistoryPlayerPrefKey,
                            R"({"levelNumber": 500, "levelIndexInProgression": 9999})");
                      }});
  EXPECT_TRUE(game.Logged("\"RUV_EndlessProperties\" can't be read"));
  EXPECT_GT(game.Pieces(), 0);
}

TEST(Progression, ARemoteLevelReplacesTheBoardButNotItsTime) {
  WholeGame game({.level = 30});
  const auto& levels = Puzzle::LevelsLibrary::BuiltIn();
  // The first level's board, with its single piece, is sent under number 30. The time must still
  // come from level 30 itself, which has index 29.
  const auto packed = Puzzle::RcLevelCompressionDecompression::CompressLevel(30, *levels.GetLevel(0).levelId);
  FetchRemoteValues({{"custom_progression", Puzzle::RcProgression::Write({packed})}});
  game.OpenLevel();
  EXPECT_EQ(game.Find<RUV::Core::LevelController>().GetPieces().size(), 1u);
  EXPECT_EQ(RuvDataManager::Get()->CurrentLevelRuntimeData()->LevelDefaultLevelTimeDuration(),
            levels.GetLevel(29).duration);
}

TEST(Progression, ALevelsBackdropTellsHowHardItIs) {
  OpenLevelGame game({.profiles = {"ads"}, .level = 4});
  const auto& levels = Puzzle::LevelsLibrary::BuiltIn().levels;
  // The plain backdrop comes last, so it has to replace a special one and can't pass merely by
  // being the default.
  for (const auto& [hardness, backdrop] :
       {std::pair(1, "board/backdrop_hard"), std::pair(2, "board/backdrop_extra_hard"),
        std::pair(0, "board/backdrop")}) {
    const auto level = std::ranges::find(levels, hardness, &Puzzle::LevelInProgression::hardnessInt);
    // Positions in the library start at 0 and level numbers at 1.
    game.Data().DebugSetGlobalLevelIndex(static_cast<int>(level - levels.begin()) + 1);
    game.Data().ManualRestartTransition();
    game.Data().OpenLevel(true);
    EXPECT_EQ(Engine::Camera::Main()->backdrop.Name(), backdrop);
  }
}

TEST(Progression, AHugeTimeMultiplierLeavesTheLevelPlayable) {
  WholeGame game({.profiles = {R"({"remote": {"LWK_time_multiplier": 2147483647}})"}, .level = 30});
  game.OpenLevel();
  game.Play(3);
  // The largest 32-bit integer as a multiplier must not overflow the clock. The time stays just
  // under 24 hours, and the text matches 1439:50 to 1439:59, which leaves room for the 3 seconds
  // played.
  EXPECT_TRUE(game.Sees("1439:5")) << game.Texts();
  game.WinLevel();
}

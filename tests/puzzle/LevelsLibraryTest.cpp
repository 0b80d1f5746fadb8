/*
 * Takes levels through their stored forms and back: the JSON text of a level file and the packed
 * form used for remote levels. The shipped library is then checked level by level for faults, a
 * time limit and a closed ring of walls.
 */
#include "puzzle/levels/LevelsLibrary.h"

#include <gtest/gtest.h>

#include "engine/base/Errors.h"
#include "puzzle/levels/LevelCheck.h"
#include "puzzle/levels/LevelText.h"
#include "puzzle/remote/RcLevelCompressionDecompression.h"
#include "support/Levels.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

using namespace Puzzle;

TEST(LevelText, KeepsEveryFieldAndLeavesOutDefaults) {
  LevelInProgression entry;
  entry.duration = 90;
  entry.hardnessInt = 2;
  entry.levelId = std::make_shared<LevelDataScriptable>(Levels::Rich());
  const std::string text = LevelText::Write(entry);
  const LevelInProgression back = LevelText::Read(text);
  EXPECT_EQ(*back.levelId, Levels::Rich());
  EXPECT_EQ(back.duration, 90);
  EXPECT_EQ(back.hardnessInt, 2);
  // The field minDuration was never set, so its name must not turn up. The same goes for the entry
  // at (3, 3), which is written with nothing but its position and colour.
  EXPECT_EQ(text.find("minDuration"), std::string::npos);
  EXPECT_NE(text.find(R"({"position":[3,3],"color":"Pink"})"), std::string::npos) << text;
}

TEST(LevelText, NamesThePlaceOfAFault) {
  try {
    // The first piece is empty and still accepted, so the fault belongs to the second one, index
    // 1.
    LevelText::Read(R"({"levelId": {"pieces": [{}, {"color": "Rde"}]}})");
    FAIL();
  } catch (const Engine::FormatError& error) {
    EXPECT_NE(std::string(error.what()).find("levelId.pieces[1].color"), std::string::npos) << error.what();
  }
}

// Also carries every shipped level through the form that remote levels have.
TEST(LevelsLibrary, ShippedLevelsCanBePlayed) {
  Stage stage;
  const LevelsLibrary& library = LevelsLibrary::BuiltIn();
  // Without this an empty library would pass, as the loop would have nothing to check.
  ASSERT_GE(library.GetLevelsCount(), 5);
  for (int i = 0; i < library.GetLevelsCount(); ++i) {
    const LevelInProgression& entry = library.GetLevel(i);
    EXPECT_EQ(LevelCheck::FindFault(*entry.levelId), "") << "level " << i + 1;
    EXPECT_GT(entry.duration, 0) << "level " << i + 1;
    LevelDataScriptable fenced = *entry.levelId;
    // Fencing a level whose ring is already closed adds nothing, so any difference from the
    // original reveals a gap.
    Levels::Fence(fenced);
    EXPECT_EQ(fenced, *entry.levelId) << "level " << i + 1 << " has a gap in its ring";
    auto packed = RcLevelCompressionDecompression::CompressLevel(i + 1, *entry.levelId);
    EXPECT_EQ(*RcLevelCompressionDecompression::DecompressLevel(packed), *entry.levelId) << "level " << i + 1;
  }
  EXPECT_THROW(library.GetLevel(library.GetLevelsCount()), Engine::OutOfRangeError);
  EXPECT_EQ(LevelsLibrary().GetLevelsCount(), 0);
}

TEST(LevelsLibrary, AFileWithoutABoardIsLeftOut) {
  Stage stage;
  const TemporaryFolder folder;
  // The key differs from levelId in its last letter's case, so the entry has no board. Loading
  // skips it and logs the file's name instead of throwing.
  folder.Write("001.json", R"({"duration": 90, "levelID": {}})");
  EXPECT_EQ(LevelsLibrary::Load(folder.Path()).GetLevelsCount(), 0);
  EXPECT_TRUE(stage.Logged("The level 001 can't be read"));
}

/*
 * Drives the level test scene through its buttons and fields: stepping, loading by number,
 * solving, automatic play and refused input. The workbench loads the scene and finds the
 * controller; the tests then compare what the level controller holds after the clicks.
 */
#include <gtest/gtest.h>

#include "play/CanvasController.h"
#include "puzzle/levels/LevelsLibrary.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

struct Workbench {
  Workbench() {
    Scenes::Load("LevelTest");
    stage.Frames(2);
    driver = stage.Find<Play::CanvasController>();
  }
  int Level() const { return driver->levelController->CurrentGlobalLevelIndex(); }

  Stage stage;
  Ref<Play::CanvasController> driver;
};

}  // namespace

TEST(CanvasController, StepsThroughTheLevels) {
  Workbench bench;
  EXPECT_EQ(bench.Level(), 1);
  bench.driver->btnNextLevel->Click();
  bench.driver->btnNextLevel->Click();
  EXPECT_EQ(bench.Level(), 3);
  bench.driver->btnPreviousLevel->Click();
  EXPECT_EQ(bench.Level(), 2);
  EXPECT_EQ(bench.driver->inpLevel->Text(), "2");
  bench.driver->invertX->SetOn(true);
  bench.driver->inpLevel->SetText("4");
  bench.driver->btnLevel->Click();
  EXPECT_EQ(bench.Level(), 4);
  EXPECT_TRUE(bench.stage.Logged("Loading level 4: 004"));

  bench.driver->btnSolveLevel->Click();
  // The level changes right after solving began. Two seconds of play give a solver that was still
  // running time to take pieces from level 5, which must keep them all.
  bench.driver->btnNextLevel->Click();
  const std::size_t pieces = bench.driver->levelController->GetPieces().size();
  bench.stage.Play(2);
  EXPECT_EQ(bench.driver->levelController->GetPieces().size(), pieces) << "only the fourth was to be solved";
}

TEST(CanvasController, PlaysEveryLevelByItself) {
  Workbench bench;
  // A short delay lets the whole library be solved within the limit of three seconds per level.
  bench.driver->delayBetweenDestroyingPieces = 0.02f;
  int solved = 0;
  bench.driver->levelController->OnLevelFinished.Add([&](bool) { ++solved; });
  bench.driver->btnAutoPlay->SetOn(true);
  const int last = Puzzle::LevelsLibrary::BuiltIn().GetLevelsCount();
  bench.stage.PlayUntil([&] { return solved == last; }, last * 3);
  EXPECT_EQ(bench.Level(), last);
}

TEST(CanvasController, ANumberThatIsNoneLeavesTheBoardEmpty) {
  Workbench bench;
  for (const auto& field : {bench.driver->inpColorSeed, bench.driver->inpLevel}) {
    // Loading level 1 first puts pieces on the board, so that finding it empty afterwards means
    // the failed click cleared it.
    bench.driver->LoadLevel(1);
    // This starts with a digit, so a reader that stops at the first letter would wrongly accept it
    // as 2.
    field->SetText("2nd");
    EXPECT_THROW(bench.driver->btnLevel->Click(), Engine::FormatError);
    EXPECT_TRUE(bench.driver->levelController->GetPieces().empty());
    field->SetText("2");
  }
}

#include <gtest/gtest.h>

#include "play/CanvasController.h"
#include "puzzle/levels/LevelsLibrary.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

struct Desk {
  Desk() {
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
  Desk desk;
  EXPECT_EQ(desk.Level(), 1);
  desk.driver->btnNextLevel->Click();
  desk.driver->btnNextLevel->Click();
  EXPECT_EQ(desk.Level(), 3);
  desk.driver->btnPreviousLevel->Click();
  EXPECT_EQ(desk.Level(), 2);
  EXPECT_EQ(desk.driver->inpLevel->Text(), "2");
  desk.driver->invertX->SetOn(true);
  desk.driver->inpLevel->SetText("4");
  desk.driver->btnLevel->Click();
  EXPECT_EQ(desk.Level(), 4);
  EXPECT_TRUE(desk.stage.Logged("Loading level 4: 004"));
}

TEST(CanvasController, PlaysEveryLevelByItself) {
  Desk desk;
  desk.driver->delayBetweenDestroyingPieces = 0.02f;
  int solved = 0;
  desk.driver->levelController->OnLevelFinished.Add([&](bool) { ++solved; });
  desk.driver->btnAutoPlay->SetOn(true);
  const int last = desk.driver->Library().GetLevelsCount();
  desk.stage.PlayUntil([&] { return solved == last; }, last * 3);
  EXPECT_EQ(desk.Level(), last);
}

TEST(CanvasController, ANumberThatIsNoneLeavesTheBoardEmpty) {
  Desk desk;
  for (const auto& field : {desk.driver->inpColorSeed, desk.driver->inpLevel}) {
    desk.driver->LoadLevel(1);
    field->SetText("2nd");
    EXPECT_THROW(desk.driver->btnLevel->Click(), Engine::FormatError);
    EXPECT_TRUE(desk.driver->levelController->GetPieces().empty());
    field->SetText("2");
  }
}

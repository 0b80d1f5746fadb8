/*
 * Provokes faults on purpose and checks that the test helpers notice them: a logged error, a tap
 * that no player could make, a setting lost in a kill. The first two functions fail by design and
 * run inside EXPECT_NONFATAL_FAILURE, whose statement cannot use local variables.
 */
#include <gmock/gmock.h>
#include <gtest/gtest-spi.h>

#include "engine/storage/Preferences.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "support/WholeGame.h"

// What all other tests rely on: that the stage and the finger notice faults.
namespace {

using namespace Engine;

void BuryAnError() {
  Stage stage;
  Log::Error("buried");
  // The error must still be reported after 5000 later lines.
  for (int i = 0; i < 5000; ++i)
    Log::Info("chatter");
}

void AskTooEarly() {
  Stage stage;
  // Asked before the error exists, so it cannot excuse it.
  stage.Logged("late");
  Log::Error("late");
}

TEST(Support, NoErrorEscapesTheStage) {
  EXPECT_NONFATAL_FAILURE(BuryAnError(), "buried");
  EXPECT_NONFATAL_FAILURE(AskTooEarly(), "late");
}

TEST(Support, TheFingerPressesOnlyWhatAPlayerCould) {
  Stage stage;
  auto& canvas = stage.Add<Canvas>("Canvas");
  auto& button = AddWidget<Button>(canvas, "Go", Place::Center({300, 100}));
  AddWidget<Label>(button, "Caption", Place::Fill()).text = "<b>Play</b>";
  int clicks = 0;
  button.onClick.Add([&] { ++clicks; });
  const auto refused = [&](const char* reason) {
    stage.Frame();
    EXPECT_THAT([&] { Finger(stage).Tap("Go"); }, testing::ThrowsMessage<Error>(testing::HasSubstr(reason)));
  };
  stage.Frame();
  Finger(stage).Tap("Play");
  EXPECT_EQ(clicks, 1);

  // The obstacles pile up, and each refusal must name the newest.
  button.interactable = false;
  refused("not pressable");
  AddWidget<Picture>(canvas, "Shade", Place::Fill());
  refused("Canvas/Shade");
  button.Box().SetAnchoredPosition({2000, 0});
  refused("off screen");
}

// Only the frame between the two settings makes the first survive; Quit saves without one.
TEST(Support, AKilledGameKeepsWhatItsLastWholeFrameHadSet) {
  WholeGame game;
  Preferences::SetInt("whole", 1);
  game.Frame();
  Preferences::SetInt("loose", 1);
  game.Kill();
  game.Launch();
  EXPECT_TRUE(Preferences::Has("whole"));
  EXPECT_FALSE(Preferences::Has("loose"));

  Preferences::SetInt("loose", 1);
  game.Quit();
  game.Launch();
  EXPECT_TRUE(Preferences::Has("loose"));
}

}  // namespace

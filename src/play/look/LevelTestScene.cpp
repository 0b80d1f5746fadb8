/*
 * Builds a scene for trying out levels: the same board, theme and dusk camera as in the game, with
 * a plain set of controls in place of the bars. CanvasController is the hub, and the rest of the
 * code creates widgets and hands them to its fields. The controls stand in three rows at the foot
 * of the canvas, laid out on a grid of twelfths, and a plate at the top serves the power-up mode.
 * The board gets the room between them.
 */
#include "play/look/LevelTestScene.h"

#include "engine/draw/Camera.h"
#include "kit/Kit.h"
#include "play/CanvasController.h"
#include "play/GameplayBounds.h"
#include "play/SceneGradient.h"
#include "play/look/BoardScene.h"
#include "puzzle/look/BoardTemplate.h"
#include "puzzle/look/Themes.h"
#include "puzzle/themes/ThemeController.h"

namespace Play::Look {

using namespace Engine;

namespace {

// A place in one of the rows at the foot of the canvas; `from` and `width` in twelfths of its width.
Place InRow(int row, float from, float width) {
  constexpr float Twelfth = 86, Height = 96, Distance = 124;
  // Offsets count from the canvas's middle, hence the 6. A button from 0 with width 4 has its
  // middle at (0 + 2 - 6) * 86 = -344 and is 4 * 86 - 14 = 330 wide, the 14 being the gap to its
  // neighbour.
  const float middle = (from + width / 2 - 6) * Twelfth;
  return Place::At({0.5f, 0}, {width * Twelfth - 14, Height},
                   {middle, 28 + static_cast<float>(row) * Distance});
}

Button& AddDriverButton(Canvas& canvas, const std::string& text, const Place& place,
                        Color color = Kit::Other) {
  return Kit::AddButton(canvas, {.text = text, .color = color, .place = place, .textSize = Kit::SmallSize});
}

Toggle& AddToggle(Canvas& canvas, const std::string& text, const Place& place) {
  auto& toggle = Kit::AddButton<Toggle>(
      canvas, {.text = text, .color = Kit::Plain, .place = place, .textSize = Kit::SmallSize});
  // A toggle is an ordinary button whose badge serves as the check mark.
  toggle.check = Kit::AddBadge(toggle);
  return toggle;
}

Play::SceneGradient& AddGradient(Canvas& canvas) {
  auto& gradient = canvas.Object().Add<Play::SceneGradient>();
  gradient.gradientTop = AddWidget<Play::VerticalGradient>(canvas, "GradientTop", Place::Top(300));
  gradient.gradientBottom = AddWidget<Play::VerticalGradient>(canvas, "GradientBottom", Place::Bottom(500));
  return gradient;
}

}  // namespace

void BuildLevelTestScene(SceneObject& (*make)(std::string name)) {
  auto& driver = make("CanvasController").Add<Play::CanvasController>();
  driver.themeController = make("Themes").Add<Puzzle::ThemeController>();
  driver.themeController->vnThemes = {Puzzle::Look::Dusk()};
  driver.myCamera = AddDuskCamera(make("Camera"));
  driver.levelController =
      Instantiate<RUV::Core::LevelController>(Puzzle::Look::BoardTemplate(), &make("Table"));

  auto& canvas = Kit::AddCanvas(make("Canvas"));
  driver.sceneGradient = AddGradient(canvas);
  // The rows start at 28, 152 and 276 and are 96 high, so the highest ends at 372, under the 410
  // kept free. The plate above takes 20 + 130 = 150 of the 170. Another row or a taller plate
  // needs larger numbers here.
  driver.gameplayBounds = AddGameplayBounds(canvas, 170, 410);
  driver.btnPowerUp1 = AddDriverButton(canvas, "Hammer", InRow(0, 0, 4));
  driver.btnPowerUp2 = AddDriverButton(canvas, "Magnet", InRow(0, 4, 4));
  driver.btnPowerUp3 = AddDriverButton(canvas, "Bomb", InRow(0, 8, 4));
  // The widths in this row, 3 + 2 + 2 + 2 + 3, add up to the full twelve; widening one control
  // means narrowing another.
  driver.btnSolveLevel = AddDriverButton(canvas, "Solve", InRow(1, 0, 3));
  driver.btnAutoPlay = AddToggle(canvas, "Auto", InRow(1, 3, 2));
  driver.invertX = AddToggle(canvas, "Flip X", InRow(1, 5, 2));
  driver.invertY = AddToggle(canvas, "Flip Y", InRow(1, 7, 2));
  driver.inpColorSeed = Kit::AddField(canvas, {.text = "-1", .placeholder = "Seed", .place = InRow(1, 9, 3)});
  driver.btnPreviousLevel = AddDriverButton(canvas, "<", InRow(2, 0, 2));
  driver.inpLevel = Kit::AddField(canvas, {.placeholder = "Level", .place = InRow(2, 2, 3)});
  driver.btnNextLevel = AddDriverButton(canvas, ">", InRow(2, 5, 2));
  driver.btnLevel = AddDriverButton(canvas, "Load", InRow(2, 7, 5), Kit::Go);

  auto& hint = Kit::AddPlate(canvas, Place::At({0.5f, 1}, {1020, 130}, {0, -20}));
  // The text and the cancel button are children of this plate, so switching it shows or hides the
  // whole mode.
  driver.powerUpMode = hint.Object();
  // The right margin of 290 keeps the text clear of the cancel button, which takes 240 + 24 = 264.
  driver.txtPowerUp = Kit::AddLabel(hint, {.size = Kit::SmallSize, .place = Place::Fill(30, 0, 290, 0)});
  driver.btnCancelPowerUp = Kit::AddButton(
      hint, {.text = "Cancel", .color = Kit::Danger, .place = Place::At({1, 0.5f}, {240, 90}, {-24, 6})});
}

}  // namespace Play::Look

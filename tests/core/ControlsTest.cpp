/*
 * Checks the helpers for selecting controls, keeping rectangles on the screen, converting pixels
 * into world and canvas units, and drawing outlines. The selection tests build a canvas with
 * controls and ask both the single control and the canvas as a whole, since the canvas counts as
 * focused while something on it is selected. The unit tests pick sizes that make the expected
 * results easy to work out by hand, and the outline is checked by reading the painted pixels back.
 */
#include <gtest/gtest.h>

#include "core/utilities/CameraExtensions.h"
#include "core/utilities/RectExtensions.h"
#include "core/utilities/RectTransformExtensions.h"
#include "core/utilities/UiUtilities.h"
#include "engine/base/Application.h"
#include "engine/draw/Painter.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Picture.h"
#include "support/Stage.h"

namespace {

using namespace QuillonCore::Utilities;
using Engine::AddWidget;
using Engine::Place;

TEST(Controls, AFieldIsSelectedWhileItHasTheKeyboard) {
  Stage stage;
  auto& canvas = stage.Add<Engine::Canvas>("Canvas");
  auto& first = AddWidget<Engine::InputField>(canvas, "First");
  auto& second = AddWidget<Engine::InputField>(canvas, "Second");
  UiUtilities::SetSelection(first, true);
  EXPECT_TRUE(UiUtilities::IsSelected(first));
  EXPECT_TRUE(UiUtilities::IsFocused(&canvas.Object()));
  UiUtilities::ForceSelect(second);
  EXPECT_FALSE(UiUtilities::IsSelected(first));
  // Unselecting a control that isn't selected must leave the current selection, here second,
  // alone.
  UiUtilities::Unselect(first);  // isn't selected
  EXPECT_TRUE(UiUtilities::IsSelected(second));
  UiUtilities::Unselect(second);
  EXPECT_FALSE(UiUtilities::IsFocused(&canvas.Object()));
}

TEST(Controls, AnyControlCanBeSelectedButOnlyOne) {
  Stage stage;
  auto& canvas = stage.Add<Engine::Canvas>("Canvas");
  auto& field = AddWidget<Engine::InputField>(canvas, "Field");
  auto& button = AddWidget<Engine::Button>(canvas, "Button");
  field.Focus();
  // Selecting the button takes the keyboard from the field, although the field was focused
  // directly and not through UiUtilities.
  UiUtilities::SetSelection(button, true);
  stage.Frame();
  EXPECT_TRUE(UiUtilities::IsSelected(button));
  EXPECT_EQ(button.State(), Engine::ControlState::Selected);
  EXPECT_FALSE(field.IsFocused());
  UiUtilities::Unselect(button);
  EXPECT_FALSE(UiUtilities::IsFocused(&canvas.Object()));
}

TEST(Controls, EnumerationsPrintByName) {
  EXPECT_EQ(ValueText(Engine::MemoryUsage::High), "High");
}

TEST(Controls, RectanglesArePulledBackOntoTheScreen) {
  Stage stage;
  auto& canvas = stage.Add<Engine::Canvas>("Canvas");
  auto& box = AddWidget<Engine::Rectangle>(canvas, "Box", Place::Center({100, 50}, {500, 20}));
  UiUtilities::ClampToScreen(box, 1);  // the screen is 540 wide
  // x goes from 500 to 440, which is the screen's 540 less the box's width of 100, and y is raised
  // from 20 to 50.
  EXPECT_EQ(box.AnchoredPosition(), (Engine::Vector2{440, 50}));
  // A second call changes nothing, so clamping may be repeated without the box drifting.
  UiUtilities::ClampToScreen(box, 1);
  EXPECT_EQ(box.AnchoredPosition(), (Engine::Vector2{440, 50}));
}

TEST(Units, PixelsInTheWorldAndOnACanvas) {
  Stage stage;
  auto& camera = stage.Add<Engine::Camera>();
  camera.fieldOfView = 90;
  camera.Object().SetPosition({0, 0, -5});  // sees 10 units at depth 0
  // At a distance of 5 a view of 90 degrees is 2 * 5 * tan(45°) = 10 units high, so 100 of 1000
  // pixels make 1 unit.
  EXPECT_NEAR(Extensions::CameraExtensions::TranslatePixelsToWorldUnits(camera, 100, 1000), 1, 1e-5);
  auto& canvas = stage.Add<Engine::Canvas>("Canvas");
  auto& box = AddWidget<Engine::Rectangle>(canvas, "Box", Place::Center({100, 1920}));
  // The box is 1920 high on a screen of 960 pixels, so 50 pixels are 50 * 1920 / 960 = 100 units.
  EXPECT_FLOAT_EQ(Extensions::RectTransformExtensions::TranslatePixelsToRectUnits(box, 50, 960), 100);
}

TEST(Outline, LiesInsideItsRectangle) {
  Stage stage;
  auto& painter = Engine::Painter::Current();
  painter.Clear({0, 0, 0, 1});
  Extensions::RectExtensions::OutlineRect(painter, {10, 20, 100, 50}, {1, 0, 0, 1}, 2);
  const Engine::Pixels pixels = painter.Read();
  // The rows read back count from the top while the rectangle's y counts upwards, hence the flip.
  auto isRed = [&](int x, int y) { return pixels.At(x, pixels.height - 1 - y).r > 0.9f; };  // y up
  // The rectangle covers x 10 to 109 and y 20 to 69. A width of 2 paints columns 10, 11, 108 and
  // 109 and rows 20, 21, 68 and 69.
  for (auto [x, y] : {std::pair{10, 20}, {109, 69}, {11, 40}, {108, 40}, {50, 21}, {50, 68}}) {
    EXPECT_TRUE(isRed(x, y)) << x << " " << y;
  }
  // The nearest pixels on either side of the line: one step outside the rectangle and one step
  // inside the outline.
  for (auto [x, y] :
       {std::pair{9, 40}, {110, 40}, {12, 40}, {107, 40}, {50, 19}, {50, 70}, {50, 22}, {50, 67}}) {
    EXPECT_FALSE(isRed(x, y)) << x << " " << y;
  }
}

}  // namespace

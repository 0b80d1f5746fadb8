/*
 * Checks where rectangles and canvases stand, in canvas units and in screen pixels. A Place gives
 * anchors, size and offset in units, while WorldBounds answers in pixels, so on a canvas scaled by
 * 0.5 the expected numbers are half of what the place says. The tests change a size, pivot,
 * parent, window or inset and ask again. Rectangles answer at once, but after changes to a canvas,
 * a SafeArea or the window a frame runs first.
 */
#include "engine/draw/Screen.h"
#include "engine/ui/Rectangle.h"

#include <gmock/gmock.h>

#include "engine/base/Device.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/SafeArea.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

// The screen is 540 x 960 pixels: half the reference size.
struct RectangleTest : testing::Test {
  Stage stage;
  Canvas& canvas = stage.Add<Canvas>("Canvas");
};

// Heights grow upward from the lower left corner. For "center" the middle is at 960 + 50 = 1010
// units, the lower edge at 960, and so at 480 pixels.
TEST_F(RectangleTest, StandsWhereItsPlaceSays) {
  struct Case {
    const char* name;
    Place place;
    Rect pixels;
  } cases[] = {
      {"center", Place::Center({200, 100}, {0, 50}), {220, 480, 100, 50}},
      {"upper left corner", Place::At({0, 1}, {200, 100}, {20, -20}), {10, 900, 100, 50}},
      {"fill", Place::Fill(100, 200, 0, 0), {50, 100, 490, 860}},
      {"top strip", Place::Top(100, 40), {0, 890, 540, 50}},
      {"bottom strip", Place::Bottom(100, 40), {0, 20, 540, 50}},
      {"right strip", Place::Right(100), {490, 0, 50, 960}},
      {"half", {{0, 0}, {0.5f, 1}, {0, 0}, {0, 0}, {0, 0}}, {0, 0, 270, 960}},
  };
  for (const Case& one : cases) {
    auto& box = AddWidget<Rectangle>(canvas, one.name, one.place);
    Rect found = box.WorldBounds();
    EXPECT_NEAR(found.x, one.pixels.x, 0.01) << one.name;
    EXPECT_NEAR(found.y, one.pixels.y, 0.01) << one.name;
    EXPECT_NEAR(found.width, one.pixels.width, 0.01) << one.name;
    EXPECT_NEAR(found.height, one.pixels.height, 0.01) << one.name;
  }
}

TEST_F(RectangleTest, FollowsItsParentsSizeAndMove) {
  auto& panel = AddWidget<Rectangle>(canvas, "Panel", Place::Center({400, 400}));
  auto& row = AddWidget<Rectangle>(panel, "Row", Place::Top(100));
  auto& icon = AddWidget<Rectangle>(row, "Icon", Place::At({1, 0.5f}, {50, 50}));
  // The icon hangs on the right edge of its row, so its right side tells the panel's: 400 units
  // around the middle reach 200 units, or 100 pixels, to the right.
  EXPECT_FLOAT_EQ(icon.WorldBounds().Max().x, 270 + 100);
  panel.SetSize({800, 400});
  EXPECT_FLOAT_EQ(row.Width(), 800);
  EXPECT_FLOAT_EQ(icon.WorldBounds().Max().x, 270 + 200);
  // With the pivot on its left edge the panel starts at the middle, and its whole 800 units, 400
  // pixels, lie to the right.
  panel.SetPivot({0, 0.5f});
  EXPECT_FLOAT_EQ(icon.WorldBounds().Max().x, 270 + 400);
  panel.SetAnchoredPosition({-100, 0});
  EXPECT_FLOAT_EQ(icon.WorldBounds().Max().x, 270 + 350);

  auto& narrow = AddWidget<Rectangle>(canvas, "Narrow", Place::Center({100, 400}));
  // Under the new parent the row takes over that width of 100, and the icon inside follows without
  // a call of its own.
  row.Object().SetParent(&narrow.Object(), false);
  EXPECT_FLOAT_EQ(row.Width(), 100);
  EXPECT_FLOAT_EQ(icon.WorldBounds().Max().x, 270 + 25);
}

TEST_F(RectangleTest, AnswersAsAPlaceInSpace) {
  auto& box = AddWidget<Rectangle>(canvas, "Box", Place::At({0, 0}, {100, 100}, {30, 40}));
  // The local position counts from the middle of the canvas, the anchored one from the anchor,
  // here the lower left corner. Setting either one changes the other.
  EXPECT_EQ(box.Object().LocalPosition().XY(), Vector2(30 - 540, 40 - 960));
  box.Object().SetLocalPosition({0, 0});
  EXPECT_EQ(box.AnchoredPosition(), Vector2(540, 960));
  box.Object().SetPosition({10, 20});  // pixels
  EXPECT_NEAR(box.AnchoredPosition().x, 20, 0.001);
  EXPECT_NEAR(box.AnchoredPosition().y, 40, 0.001);
}

TEST_F(RectangleTest, KeepsTheOtherCornerWhenOneOffsetMoves) {
  auto& box = AddWidget<Rectangle>(canvas, "Box", Place::Fill(10, 20, 30, 40));
  EXPECT_EQ(box.OffsetMin(), Vector2(10, 20));
  EXPECT_EQ(box.OffsetMax(), Vector2(-30, -40));
  // Position and size both change here, so that the upper right corner stays where it was.
  box.SetOffsetMin({100, 200});
  EXPECT_EQ(box.OffsetMin(), Vector2(100, 200));
  EXPECT_EQ(box.OffsetMax(), Vector2(-30, -40));
  box.SetOffsetMax({0, 0});
  EXPECT_EQ(box.OffsetMin(), Vector2(100, 200));
  EXPECT_EQ(box.Size(), Vector2(1080 - 100, 1920 - 200));
}

TEST_F(RectangleTest, FindsPointsWhenTurnedAndScaled) {
  auto& box = AddWidget<Rectangle>(canvas, "Box", Place::Center({400, 40}));
  // The box is 200 by 20 pixels around (270, 480): 90 to the right is inside, 90 above is not. The
  // turn swaps the two, and at half scale it reaches only 50 pixels.
  EXPECT_TRUE(box.Contains({270 + 90, 480}));
  EXPECT_FALSE(box.Contains({270, 480 + 90}));
  box.Object().SetAngle(90);
  EXPECT_FALSE(box.Contains({270 + 90, 480}));
  EXPECT_TRUE(box.Contains({270, 480 + 90}));
  box.Object().SetLocalScale(0.5f);
  EXPECT_FALSE(box.Contains({270, 480 + 90}));
  // At scale 0 not even the middle is inside, though the way back into the box's own space would
  // divide by zero.
  box.Object().SetLocalScale(0.f);
  EXPECT_FALSE(box.Contains({270, 480}));
}

TEST_F(RectangleTest, StandsInItsPlaceWhileInactive) {
  ObjectTemplate sleeping("Sleeping", [](SceneObject& root) {
    // Put runs while the template is built, and the object is never active, so its position can't
    // depend on an update or a layout.
    root.Add<Rectangle>().Put(Place::Center({100, 100}, {7, 8}));
    root.SetActive(false);
  });
  SceneObject& object = Instantiate(sleeping, &canvas.Object());
  EXPECT_EQ(object.LocalPosition().XY(), Vector2(7, 8));
}

TEST_F(RectangleTest, KeepsClearOfNotches) {
  auto& safe = AddWidget<SafeArea>(canvas, "Safe");
  auto& bar = AddWidget<Rectangle>(safe, "Bar", Place::Top(100));
  // Insets are pixels of the screen, not canvas units, so they show unscaled in the bounds below.
  Device::Current().insets = {.top = 96, .bottom = 24};
  stage.Frame();
  EXPECT_FLOAT_EQ(bar.WorldBounds().Max().y, 960 - 96);
  EXPECT_FLOAT_EQ(safe.Box().WorldBounds().y, 24);
  // With this edge switched off the area reaches down to the screen's end, in spite of the inset
  // of 24.
  safe.bottom = false;
  stage.Frame();
  EXPECT_FLOAT_EQ(safe.Box().WorldBounds().y, 0);
}

// A match of 0 scales by width, 1 by height. In the fourth case 960 / 960 gives a scale of 1, so
// the canvas is 540 by 960 units. Halfway is meant by ratio: the square root of 1 * 0.5 is 0.7071,
// and 540 / 0.7071 = 763.675.
TEST(CanvasTest, ScalesItsReferenceSize) {
  struct Case {
    float match;
    Vector2 reference;
    Vector2 units;
  } cases[] = {
      {0, {1080, 1920}, {1080, 1920}},
      {0, {1080, 1000}, {1080, 1920}},
      {1, {500, 1920}, {1080, 1920}},
      {1, {1080, 960}, {540, 960}},
      {0.5f, {540, 1920}, {763.675f, 1357.645f}},  // halfway between the scales 1 and 0.5
  };
  Stage stage;
  for (const Case& one : cases) {
    auto& canvas = stage.Add<Canvas>();
    canvas.match = one.match;
    canvas.referenceSize = one.reference;
    stage.Frame();
    EXPECT_NEAR(canvas.Box().Width(), one.units.x, 0.01) << one.match;
    EXPECT_NEAR(canvas.Box().Height(), one.units.y, 0.01) << one.match;
  }
}

TEST(CanvasTest, WhatFillsItStillDoesWhenItIsScaledInAnotherWay) {
  Stage stage({.width = 720, .height = 960});
  auto& canvas = stage.Add<Canvas>();
  canvas.match = 0;
  auto& dimmer = AddWidget<Rectangle>(canvas, "Dimmer", Place::Fill());
  stage.Frame();
  EXPECT_NEAR(dimmer.WorldBounds().width, 720, 0.01);
  // The scale goes from 720 / 1080 to 960 / 1920, so the canvas grows from 1080 to 1440 units in
  // width, yet what fills it still covers 720 pixels.
  canvas.match = 1;
  stage.Frame();
  EXPECT_NEAR(dimmer.WorldBounds().width, 720, 0.01);
}

TEST(CanvasTest, KeepsAllInSightWhenTheWindowIsTurned) {
  Stage stage;
  auto& canvas = stage.Add<Canvas>();
  for (Vector2 size : {Vector2{540, 1200}, {960, 540}}) {
    Screen::Resize(int(size.x), int(size.y));
    stage.Frame();
    // A canvas left at its defaults takes the smaller of the two scales. One side then measures
    // exactly its reference and the other at least that, so the smaller ratio is 1.
    Vector2 shown = canvas.Box().Size();
    EXPECT_NEAR(std::min(shown.x / 1080, shown.y / 1920), 1, 1e-4f) << size.x;
  }
}

TEST(CanvasTest, StandsInTheWindowAlsoWhenThatWasAnotherOneWhileTheCanvasWasOff) {
  Stage stage({.width = 540, .height = 960});
  auto& canvas = stage.Add<Canvas>();
  auto& dimmer = AddWidget<Rectangle>(canvas, "Dimmer", Place::Fill());
  stage.Frame();
  canvas.SetEnabled(false);
  Screen::Resize(900, 800);
  stage.Frame();
  // Asks for bounds while the canvas is off and the window has another size; nothing of that
  // answer may remain once the canvas is back.
  dimmer.WorldBounds();  // such as for something that flies there
  Screen::Resize(540, 960);
  stage.Frame();
  canvas.SetEnabled(true);
  stage.Frame();
  EXPECT_NEAR(dimmer.WorldBounds().x, 0, 0.01);
  EXPECT_NEAR(dimmer.WorldBounds().width, 540, 0.01);
}

}  // namespace

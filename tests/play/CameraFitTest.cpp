/*
 * Checks that the level camera centres a board in the room between two interface edges and makes
 * it as large as that room allows. Each case sets up a canvas with its bounds, moves the camera,
 * projects two opposite corners of the board to pixels and compares them with room computed by
 * hand.
 */
#include <gtest/gtest.h>

#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "play/CameraLevelFitter.h"
#include "play/GameplayBounds.h"
#include "support/Stage.h"

using namespace Engine;
using Play::CameraLevelFitter;

TEST(CameraFit, ABoardFillsTheRoomBetweenTheInterface) {
  struct Case {
    Vector2 board;
    int width, height;
  };
  // The 5 x 20 board is limited by height: at the full width of 540 a cell would take 108 pixels
  // and the board 2160.
  for (const Case& one : {Case{{9, 6}, 540, 960}, Case{{5, 20}, 540, 960}, Case{{7, 9}, 1280, 720}}) {
    Stage stage;
    Screen::Resize(one.width, one.height);
    auto& camera = stage.Add<Camera>();
    auto& canvas = stage.Add<Canvas>();
    auto& bounds = canvas.Object().Add<Play::GameplayBounds>();
    auto& area = AddWidget<Rectangle>(canvas, "Area", Place::Fill());
    bounds.boundsRect = area;
    bounds.centerRect = AddWidget<Rectangle>(area, "Center", Place::Center({}));
    bounds.topBound = AddWidget<Rectangle>(canvas, "Above", Place::At({0.5f, 1}, {}, {0, -300}));
    bounds.bottomBound = AddWidget<Rectangle>(canvas, "Below", Place::At({0.5f, 0}, {}, {0, 100}));
    const float unit = canvas.ScaleFactor();

    // The board reaches right and down from the origin, hence the negated height.
    const Vector3 far{one.board.x, -one.board.y, 0};
    Bounds box{{}, {}};
    box.Include(far);
    CameraLevelFitter::MoveCameraToLevel(camera, box, bounds.GetCustomGameplayAspectRatio(), 0,
                                         &bounds.centerRect->Object());
    const Vector3 upperLeft = camera.WorldToScreen({}), lowerRight = camera.WorldToScreen(far);
    const float top = static_cast<float>(one.height) - 300 * unit, bottom = 100 * unit;
    EXPECT_NEAR((upperLeft.y + lowerRight.y) / 2, (top + bottom) / 2, 0.5);
    EXPECT_NEAR((upperLeft.x + lowerRight.x) / 2, static_cast<float>(one.width) / 2, 0.5);
    const float widthLeft = static_cast<float>(one.width) - (lowerRight.x - upperLeft.x);
    const float heightLeft = top - bottom - (upperLeft.y - lowerRight.y);
    // The smaller gap must be zero for the board to fill the room, and the larger must not be
    // negative, or the board would overflow.
    EXPECT_NEAR(std::min(widthLeft, heightLeft), 0, 0.5) << "it touches two edges";
    EXPECT_GE(std::max(widthLeft, heightLeft), 0);
  }
}

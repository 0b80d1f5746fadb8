/*
 * Checks that the camera keeps the board in view. One test resizes the screen in the middle of a
 * level, the other calls the fitter alone with a bare camera and marker.
 */
#include <gtest/gtest.h>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "play/CameraLevelFitter.h"
#include "puzzle/LevelController.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/Piece.h"
#include "support/WholeGame.h"

using namespace Engine;

TEST(ResizedBoard, StillFitsWhenAPieceHasLeft) {
  WholeGame game({.level = 4});
  game.OpenLevel();
  game.Play(1);
  auto& board = game.Find<RUV::Core::LevelController>();
  board.DebugStartHammer(*board.GetPieces().front());
  game.Play(2);
  ASSERT_EQ(board.PiecesDestroyed(), 1);

  const Rect screen{0, 0, 300, 960};
  // The window becomes tall and narrow after a piece has gone. Two frames let the camera follow
  // before the centre of each exit is checked.
  Screen::Resize(300, 960);
  game.Frames(2);
  for (const auto& exit : board.GetExits()) {
    EXPECT_TRUE(screen.Contains(Camera::Main()->WorldToScreen(exit->GetCenterPositionOfExit()).XY()));
  }
}

TEST(ResizedBoard, ThePlaneOfTheGivenDepthIsCentredOnTheMarker) {
  Stage stage;
  auto& camera = stage.Add<Camera>();
  camera.Object().SetPosition({0, 0, -12});
  SceneObject& marker = stage.Make();
  marker.SetPosition({270, 300, 0});
  Play::CameraLevelFitter::SetOffsetBasedOnUi(camera, -2, marker);
  // The plane lies 10 units in front of the camera. Its origin must land at the marker's height of
  // 300; the horizontal place is not checked.
  EXPECT_NEAR(camera.WorldToScreen({0, 0, -2}).y, 300, 0.1f);
}

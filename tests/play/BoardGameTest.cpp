/*
 * Plays the board scene through one win: a drag takes the first level's piece off the board, the
 * cheer shows, and the level number rises. On level 2 a typed r must build a new grid, and opening
 * a number beyond the library must still fill the board.
 */
#include <gtest/gtest.h>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/input/Pointer.h"
#include "play/BoardGame.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/levels/LevelsLibrary.h"
#include "support/Stage.h"

using namespace Engine;

TEST(BoardGame, TheNextLevelFollowsAWinAndRBeginsAnew) {
  Stage stage;
  Scenes::Load("Board");
  stage.Frames(2);
  auto& game = stage.Find<Play::BoardGame>();
  auto& board = *game.levelController;
  EXPECT_EQ(game.Level(), 1);
  EXPECT_EQ(game.levelNumber->Text(), "1");

  // The only piece of the first level leaves at the top.
  auto pointAt = [&](Vector3 place) {
    // World y falls towards the bottom of the board, so this aims half a unit inside the cell at
    // the given corner.
    return game.myCamera->WorldToScreen(place + Vector3{0.5f, -0.5f}).XY();
  };
  const Ref<RUV::Core::GridElements::Piece> piece = board.GetPieces().at(0);
  const Vector3 start = piece->Object().Position();
  Pointer::InjectPress(pointAt(start));
  stage.Frame();
  Pointer::InjectMove(pointAt({start.x, -1, 0}));
  stage.Play(0.4);
  Pointer::InjectRelease(pointAt({start.x, -1, 0}));
  EXPECT_TRUE(board.GetPieces().empty());
  ASSERT_TRUE(stage.PlayUntil([&] { return game.cheer->Object().IsActive(); }, 2));
  ASSERT_TRUE(stage.PlayUntil([&] { return game.Level() == 2; }, 3));
  EXPECT_FALSE(game.cheer->Object().IsActive());

  // The number stays 2 on a restart, so only a different grid manager shows that the board was
  // rebuilt.
  const auto before = board.GetGridManager();
  Screen::InjectText("r");
  stage.Frames(2);
  EXPECT_EQ(game.Level(), 2);
  EXPECT_NE(board.GetGridManager(), before);
  game.OpenLevel(game.Library().GetLevelsCount() + 1);  // there are fewer: they begin again
  EXPECT_FALSE(board.GetPieces().empty());
}

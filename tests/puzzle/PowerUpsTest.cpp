/*
 * Plays the hammer, the magnet and the bomb on small boards and checks when each is spent, what it
 * may hit and when the hit counts. A test builds its level with Room, gives it to a PlayedBoard,
 * arms a power-up with Start and picks the target by tapping; Use does both in that order. The
 * callback counts into `used` at the tap, while the effect lands later, so the stage has to be
 * played on before the result can be seen.
 */
#include <gtest/gtest.h>

#include "engine/draw/Camera.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/elements/states/IceState.h"
#include "puzzle/movement/PieceInputManager.h"
#include "support/Levels.h"
#include "support/PlayedBoard.h"

using namespace Puzzle;
using enum ElementColor;
using RUV::Core::GridElements::Piece;

namespace {

// How long the stage is played before an effect is looked for. The magnet's time is the longest,
// so it outlasts a hammer or a bomb as well.
constexpr double HammerSeconds = 0.5, BombSeconds = 0.9, MagnetSeconds = 4;

class PowerUps : public testing::Test {
 protected:
  // 6 x 6 free cells from (1, 1) on; only green leaves.
  static LevelDataScriptable Room(std::vector<PieceConfiguration> pieces) {
    LevelDataScriptable level;
    level.gridSize = {8, 8};
    level.pieces = std::move(pieces);
    level.exits = {Levels::Exit(ExitTypes::Left, {0, 2}, 2, {Green})};
    Levels::Fence(level);
    return level;
  }
  static PieceConfiguration Iced(PieceConfiguration piece, int count) {
    piece.iceCount = count;
    return piece;
  }

  // The callback writes to the fixture, which outlives the boards because they are locals of the
  // test body.
  void Start(PlayedBoard& board, PowerUpType powerUp) {
    const Engine::Callback<> onUsed([this] { ++used; });
    switch (powerUp) {
      case PowerUpType::Hammer:
        return board.controller->StartPowerUpHammer(onUsed);
      case PowerUpType::Magnet:
        return board.controller->StartPowerUpMagnet(onUsed);
      case PowerUpType::Bomb:
        return board.controller->StartPowerUpBomb(onUsed);
    }
  }
  void Use(PlayedBoard& board, PowerUpType powerUp, Cell cell) {
    Start(board, powerUp);
    board.Tap(cell);
  }
  // The cast to a reference throws std::bad_cast when the piece is in another state, so this can
  // only be asked while the ice is still there.
  static int LayersOn(PlayedBoard& board, Cell cell) {
    return dynamic_cast<RUV::Core::GridElements::States::IceState&>(board.NeedPiece(cell).CurrentState())
        .IceLeft();
  }

  int used = 0;
};

}  // namespace

TEST_F(PowerUps, TheHammerIsSpentAtTheTapAndStrikesLater) {
  PlayedBoard board(Room({Levels::Piece({2, 2}, Red, PieceShape::Bar_2)}));
  const auto eye = board.camera->Object().Position();
  Start(board, PowerUpType::Hammer);
  board.Tap({5, 5});
  EXPECT_EQ(used, 0) << "no piece is there";
  board.Tap({2, 2});
  EXPECT_EQ(used, 1);
  board.Drag({2, 2}, {4, 2});
  EXPECT_TRUE(board.PieceAt({2, 2})) << "it can't run away";
  EXPECT_EQ(board.wins, 0);
  board.stage.Play(HammerSeconds);
  EXPECT_EQ(board.wins, 1);
  EXPECT_EQ(board.TypeAt({2, 2}), GridObjectType::None);
  board.stage.Play(2);
  EXPECT_EQ(used, 1);
  EXPECT_LT((board.camera->Object().Position() - eye).Length(), 0.001f) << "the shake leaves nothing behind";
}

TEST_F(PowerUps, TheHammerTakesOneLayer) {
  PlayedBoard board(Room({Iced(Levels::Piece({2, 2}, Red), 2), Levels::Piece({5, 5}, Green)}));
  Use(board, PowerUpType::Hammer, {2, 2});
  // No hammer is armed any more, so this tap must not cost a second layer: 2 - 1 leaves 1.
  board.Tap({2, 2});
  board.stage.Play(HammerSeconds);
  EXPECT_EQ(LayersOn(board, {2, 2}), 1);
  Use(board, PowerUpType::Hammer, {2, 2});
  board.stage.Play(HammerSeconds);
  board.Drag({2, 2}, {4, 2});
  EXPECT_TRUE(board.PieceAt({4, 2})) << "free again";
}

TEST_F(PowerUps, TwoHammersStrikeTwoPieces) {
  PlayedBoard board(
      Room({Levels::Piece({2, 2}, Red), Levels::Piece({4, 4}, Blue), Levels::Piece({6, 6}, Teal)}));
  Use(board, PowerUpType::Hammer, {2, 2});
  // Armed while the first blow is still on its way. The piece about to be hit refuses the second
  // hammer, which then stays armed for the tap on (4, 4).
  Start(board, PowerUpType::Hammer);
  board.Tap({2, 2});
  EXPECT_EQ(used, 1) << "that one is being hit";
  board.Tap({4, 4});
  EXPECT_EQ(used, 2);
  board.stage.Play(HammerSeconds);
  EXPECT_EQ(board.controller->PiecesDestroyed(), 2);
  EXPECT_EQ(board.controller->GetPieces().size(), 1u);
}

TEST_F(PowerUps, WhatABlockerCarriedHasToLeaveOnceItIsOut) {
  auto blocker = Levels::Piece({4, 4}, BlockedPiece);
  blocker.isCarrying = true;
  blocker.carryingPieceColor = Green;
  PlayedBoard board(Room({Levels::Piece({2, 2}, Green), blocker}));
  Use(board, PowerUpType::Hammer, {4, 4});
  board.stage.Play(HammerSeconds);
  // The hammer has put a green piece in the blocker's place, so two have to leave: after the first
  // there is no win yet, after the second there is.
  board.Drag({2, 2}, {1, 2});
  board.Settle();
  EXPECT_EQ(board.wins, 0);
  board.Drag({4, 4}, {1, 2});
  board.Settle();
  EXPECT_EQ(board.wins, 1);
}

TEST_F(PowerUps, WhatItFreesWhileTheLastPieceLeavesDoesNotUndoTheWin) {
  auto blocker = Levels::Piece({4, 4}, BlockedPiece);
  blocker.isCarrying = true;
  blocker.carryingPieceColor = Red;
  PlayedBoard board(Room({Levels::Piece({2, 2}, Green), blocker}));
  Use(board, PowerUpType::Hammer, {4, 4});
  // No time is played between the tap and this drag, so the green piece leaves before the blow
  // lands. The board already counts as cleared when the red piece comes out, and the win must
  // still come exactly once.
  board.Drag({2, 2}, {1, 2});
  ASSERT_TRUE(board.controller->IsCleared());
  board.Settle();
  EXPECT_EQ(board.NeedPiece({4, 4}).ElementColor(), Red);
  EXPECT_EQ(board.wins, 1);
}

TEST_F(PowerUps, ACancelledOneIsNeverSpent) {
  PlayedBoard board(Room({Levels::Piece({2, 2}, Red)}));
  for (PowerUpType powerUp : {PowerUpType::Hammer, PowerUpType::Magnet, PowerUpType::Bomb}) {
    Start(board, powerUp);
    board.controller->CancelPowerUpMode();
    board.Tap({2, 2});
  }
  board.stage.Play(MagnetSeconds);
  EXPECT_EQ(used, 0);
  EXPECT_TRUE(board.PieceAt({2, 2}));
}

TEST_F(PowerUps, AGameThatPausesAtTheTapStaysPaused) {
  PlayedBoard board(Room({Levels::Piece({2, 2}, Red), Levels::Piece({4, 4}, Blue)}));
  // The callback pauses from within the tap that spends the hammer. The rest of that tap must not
  // set the game going again, or the drag would move the blue piece.
  board.controller->StartPowerUpHammer([&] { board.controller->PauseGame(); });
  board.Tap({2, 2});
  board.Drag({4, 4}, {6, 4});
  EXPECT_TRUE(board.PieceAt({4, 4}));
}

TEST_F(PowerUps, TheBombLeavesAsFewFragmentsAsPossible) {
  struct Case {
    PieceShape shape;
    Cell tapped;
    std::vector<PieceShape> left;
  };
  // Bars stand upright in their first turn.
  for (const Case& now :
       {Case{PieceShape::Bar_3, {3, 3}, {PieceShape::Square_1, PieceShape::Square_1}},
        Case{PieceShape::Bar_3, {3, 2}, {PieceShape::Bar_2}}, Case{PieceShape::Square_1, {3, 2}, {}}}) {
    // The bar covers (3, 2) to (3, 4). Hit in the middle it falls into two single cells, hit at
    // its end it leaves a bar of two, and a single cell leaves nothing.
    PlayedBoard board(Room({Levels::Piece({3, 2}, Red, now.shape), Levels::Piece({6, 6}, Blue)}));
    Use(board, PowerUpType::Bomb, now.tapped);
    board.stage.Play(BombSeconds);
    std::vector<PieceShape> left;
    for (const auto& piece : board.controller->GetPieces()) {
      if (piece->ElementColor() == Red) left.push_back(piece->Shape());
    }
    EXPECT_EQ(left, now.left);
    // Fragments are added to the total while the hit piece stays in it: 2 + 2 = 4 for the middle
    // of the bar, with one piece destroyed.
    EXPECT_EQ(board.controller->TotalNumberOfPieces(), 2 + static_cast<int>(now.left.size()));
    EXPECT_EQ(board.controller->PiecesDestroyed(), 1);
    EXPECT_EQ(board.TypeAt(now.tapped), GridObjectType::None);
    for (const auto& piece : board.controller->GetPieces()) {
      EXPECT_EQ(board.TypeAt(piece->GridPosition()), GridObjectType::Piece) << "fragments keep their cells";
    }
    EXPECT_EQ(board.FindFault(), "");
  }
}

TEST_F(PowerUps, TheBombTakesOnlyFreePieces) {
  auto carrier = Levels::Piece({4, 4}, Blue);
  carrier.isCarrying = true;
  carrier.carryingPieceColor = Green;
  PlayedBoard board(Room({Iced(Levels::Piece({2, 2}, Red), 1), carrier, Levels::Piece({6, 6}, Teal)}));
  // The iced piece and the carrier don't count, which leaves one of three. Tapping them doesn't
  // use up the bomb either, so the last tap needs no new Start.
  EXPECT_EQ(board.controller->GetNumberOfApplicablePieces(PowerUpType::Bomb), 1);
  Start(board, PowerUpType::Bomb);
  board.Tap({2, 2});
  board.Tap({4, 4});
  EXPECT_EQ(used, 0);
  board.Tap({6, 6});
  EXPECT_EQ(used, 1);
}

TEST_F(PowerUps, TheMagnetPullsAColorAndOpensItsLocks) {
  auto locked = Levels::Piece({2, 4}, Red);
  locked.lockCount = 2;
  auto key = Levels::Piece({4, 2}, Red);
  key.hasKeyForLock = true;
  PlayedBoard board(Room({locked, key, Levels::Piece({2, 2}, Red), Levels::Piece({6, 6}, Blue)}));
  Use(board, PowerUpType::Magnet, {2, 4});
  EXPECT_EQ(used, 1);
  EXPECT_EQ(board.controller->GetPieces().size(), 2u) << "off the board at once";
  EXPECT_EQ(board.controller->PiecesDestroyed(), 0) << "but still in the air";
  // Both locks are open right after the tap, though only one of the two pulled pieces had a key.
  EXPECT_EQ(board.NeedPiece({2, 4}).StateType(), PieceStateType::Plain);
  board.stage.Play(MagnetSeconds);
  EXPECT_EQ(board.controller->PiecesDestroyed(), 2);
  board.Drag({2, 4}, {4, 4});
  EXPECT_TRUE(board.PieceAt({4, 4})) << "the one that stays can be moved again";
}

TEST_F(PowerUps, NothingHitsWhatAnotherOneHasTaken) {
  PlayedBoard board(
      Room({Levels::Piece({2, 2}, Red), Levels::Piece({4, 4}, Red), Levels::Piece({6, 6}, Blue)}));
  Use(board, PowerUpType::Hammer, {2, 2});
  // The magnet is after the same color as the piece that already awaits the hammer, which must not
  // be counted for both.
  Use(board, PowerUpType::Magnet, {4, 4});
  EXPECT_EQ(used, 2);
  board.stage.Play(MagnetSeconds);
  EXPECT_EQ(board.controller->PiecesDestroyed(), 2) << "each counts once";
  EXPECT_EQ(board.wins, 0);
}

TEST_F(PowerUps, AResetEndsEveryEffect) {
  for (PowerUpType powerUp : {PowerUpType::Hammer, PowerUpType::Magnet, PowerUpType::Bomb}) {
    PlayedBoard board(Room({Levels::Piece({2, 2}, Red, PieceShape::Bar_2), Levels::Piece({6, 6}, Blue)}));
    Use(board, powerUp, {2, 2});
    // Shorter than any of the three times above. Playing on afterwards would reveal a blow, a pull
    // or a fragment that outlived Revive.
    board.stage.Play(0.2);
    board.controller->Revive({});
    board.stage.Play(MagnetSeconds);
    EXPECT_EQ(board.controller->PiecesDestroyed(), 0);
    EXPECT_EQ(board.controller->GetPieces().size(), 2u);
    EXPECT_EQ(board.controller->TotalNumberOfPieces(), 2);
  }
}

TEST_F(PowerUps, OnABoardBeyondTheSolverTheLightningStrikesOnlyIfTheOrderDoesNotMatter) {
  for (bool hasGate : {false, true}) {
    auto level = Room({Iced(Levels::Piece({2, 2}, Green), 1), Levels::Piece({4, 4}, Green)});
    level.pieces[0].hasStar = true;  // two states at once
    level.exits[0].exitHasBlockingLoop = hasGate;
    PlayedBoard board(level);
    // The ice keeps the first green piece from being the target, so the free one at (4, 4) is
    // chosen. With a blocking loop on the exit, no target may be given at all.
    EXPECT_EQ(board.controller->ChooseLightningTarget().Result().Get(),
              hasGate ? nullptr : board.PieceAt({4, 4}));
  }
}

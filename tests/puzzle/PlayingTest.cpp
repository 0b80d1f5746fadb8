/*
 * Plays small levels with a simulated pointer and simulated time, then looks at cells, counts,
 * wins and views. Room builds the level, PlayedBoard loads it, Drag and Tap act as the hand, and
 * Play or Settle lets animations run out. A piece is off the controller's list as soon as an exit
 * takes it, but counts as destroyed, and can win the level, only after it has slid out; what a
 * test may expect therefore depends on whether time has passed. Cells count y downwards, while
 * positions in the world have it negative.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/draw/ParticleEmitter.h"
#include "engine/draw/PictureRenderer.h"
#include "engine/draw/Screen.h"
#include "engine/input/Pointer.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "platform/bridge/LocalBridge.h"
#include "play/WayOutOffer.h"
#include "presentation/HapticsManager.h"
#include "puzzle/BoardViews.h"
#include "puzzle/elements/Crate.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/InGameObstacle.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/exiting/PieceExitEffects.h"
#include "puzzle/movement/PieceInputManager.h"
#include "support/Levels.h"
#include "support/PlayedBoard.h"
#include "support/RemoteValues.h"
#include "support/SmallFlow.h"
#include "support/Tokens.h"
#include "support/WholeGame.h"

using namespace Puzzle;
using enum ElementColor;
using Engine::Vector2;
using RUV::Core::GridElements::Piece;
using testing::IsEmpty;

namespace {

// 5 x 5 free cells; a red exit on the left, a blue one on the right, both in the second and third row.
LevelDataScriptable Room(std::vector<PieceConfiguration> pieces) {
  LevelDataScriptable level;
  level.gridSize = {7, 7};
  level.pieces = std::move(pieces);
  // Tests refer to exits by their index: 0 is the red one and 1 the blue one. Both span y = 2 and
  // 3, and the free cells run from 1 to 5 in each direction.
  level.exits = {Levels::Exit(ExitTypes::Left, {0, 2}, 2, {Red}),
                 Levels::Exit(ExitTypes::Right, {6, 2}, 2, {Blue})};
  Levels::Fence(level);
  return level;
}

// Works on its own copy and returns it, so that a changed piece can be written right inside the
// list given to Room.
PieceConfiguration With(PieceConfiguration piece, auto change) {
  change(piece);
  return piece;
}

}  // namespace

TEST(Playing, ALevelIsWonWhenTheLastPieceHasGone) {
  PlayedBoard board(Room({Levels::Piece({3, 2}, Red), Levels::Piece({3, 4}, Blue, PieceShape::Bar_2)}));
  board.Drag({3, 2}, {1, 2});
  EXPECT_EQ(board.controller->GetPieces().size(), 1u);
  // The way out ends between 1.1 and 1.3 seconds after the drag. Until then the piece is neither
  // on the list nor counted as destroyed.
  board.stage.Play(1.1);
  EXPECT_EQ(board.controller->PiecesDestroyed(), 0) << "it is still on its way out";
  board.stage.Play(0.2);
  EXPECT_EQ(board.controller->PiecesDestroyed(), 1);
  EXPECT_EQ(board.wins, 0);

  board.Drag({3, 4}, {5, 2});
  board.Settle();
  EXPECT_EQ(board.wins, 1);
  EXPECT_THAT(board.controller->GetPieces(), IsEmpty());
}

TEST(Playing, TheLastCrumbsFadeBeforeTheirPieceHasGone) {
  PlayedBoard board(Room({Levels::Piece({1, 2}, Red)}));
  board.Tap({1, 2});
  const auto crumbs = board.stage.Find<RUV::Core::PieceExitEffects>().particles;
  int most = 0, last = 0;
  // The handle turns false when the emitter is destroyed, which ends the loop. By then last holds
  // the count from the frame before, and that has to be 0, or crumbs would vanish in plain sight.
  for (; crumbs; board.stage.Frame()) {
    last = crumbs->Count();
    most = std::max(most, last);
  }
  EXPECT_GT(most, 10);
  EXPECT_EQ(last, 0);
}

TEST(Playing, APieceLiesInItsCellHoweverLongAFrameTakes) {
  for (const double frame : {0.02, 0.05, 0.085, 0.1, 0.3}) {
    PlayedBoard board(Room({Levels::Piece({2, 2}, Yellow)}));
    const RUV::Core::GridElements::Piece& piece = board.NeedPiece({2, 2});
    const Engine::Vector3 before = piece.modelsParent->LocalPosition();
    board.Press(PlayedBoard::MiddleOf({2, 2}));
    board.MoveTo(PlayedBoard::MiddleOf({3, 3}), 0.3);
    board.Release();
    // Twenty frames are 0.4 seconds at the shortest length and 6 at the longest. A single long
    // frame may jump over much of the landing, and the model must still end exactly where it
    // began.
    for (int i = 0; i < 20; ++i)
      board.stage.Frame(frame);
    EXPECT_LT((piece.modelsParent->LocalPosition() - before).Length(), 0.001f) << frame;
  }
}

TEST(Playing, APieceStopsAtOthersAndSlidesAlongThem) {
  PlayedBoard board(Room({Levels::Piece({1, 4}, Yellow), Levels::Piece({3, 4}, Green),
                          Levels::Piece({4, 4}, Green), Levels::Piece({5, 1}, Green)}));
  Piece& piece = board.NeedPiece({1, 4});
  // The finger goes on to x = 5, but the green piece at x = 3 stops this one at 2.
  board.Drag({1, 4}, {5, 4});
  EXPECT_EQ(piece.GridPosition(), (Cell{2, 4}));
  board.Drag({2, 4}, {{2, 5}, {5, 5}, {5, 1}});  // below the others, up and against the last one
  EXPECT_EQ(piece.GridPosition(), (Cell{5, 2}));
  EXPECT_EQ(board.TypeAt({5, 2}), GridObjectType::Piece);
  EXPECT_EQ(board.TypeAt({1, 4}), GridObjectType::None);
  // Checked after the slide, since a cell that was left but not freed would block later moves
  // without being seen.
  EXPECT_EQ(board.FindFault(), "");
}

TEST(Playing, APieceFollowsTheFingerClosely) {
  PlayedBoard board(Room({Levels::Piece({1, 4}, Yellow)}));
  const Piece& piece = board.NeedPiece({1, 4});
  board.Press({1.7f, 4.2f});  // not at its middle: it must not jump there
  EXPECT_NEAR(piece.Object().Position().x, 1, 0.01);
  for (float x = 1.7f; x < 5; x += 0.15f) {  // nine cells a second
    board.MoveTo({x, 4.2f}, Stage::FrameSeconds);
    // The piece was taken 0.7 to the right of its edge and keeps that distance, so its place is x
    // - 0.7. Half a cell of lag is allowed while the finger runs.
    EXPECT_NEAR(piece.Object().Position().x, x - 0.7f, 0.5) << "it falls behind";
    EXPECT_NEAR(piece.Object().Position().y, -4, 0.07) << "it shakes";
  }
  board.stage.Frames(8);
  // The finger stopped at 4.85, and 4.85 - 0.7 = 4.15. Let go there, the piece goes to the nearest
  // cell, 4.
  EXPECT_NEAR(piece.Object().Position().x, 4.15, 0.02);
  board.Release();
  EXPECT_EQ(piece.GridPosition(), (Cell{4, 4}));
}

TEST(Playing, AFlickedPieceArrivesWhereTheFingerLetGo) {
  PlayedBoard board(Room({Levels::Piece({1, 4}, Yellow), Levels::Piece({5, 4}, Green)}));
  const Piece& piece = board.NeedPiece({1, 4});
  board.Press({1.5f, 4.5f});
  // Three cells in 0.07 seconds are only a few frames. The piece must make up the rest of the way
  // on release, and the green one at x = 5 must still stop it.
  board.MoveTo({4.5f, 4.6f}, 0.07);
  board.Release();
  EXPECT_EQ(piece.GridPosition(), (Cell{4, 4}));
  board.Press({4.5f, 4.5f});
  // Far beyond the left edge, and in a row without an exit, so the piece has to end in the first
  // free column.
  board.MoveTo({-20, 4.5f}, 0.03);
  board.Release();
  EXPECT_EQ(piece.GridPosition(), (Cell{1, 4}));
}

TEST(Playing, APieceWithArrowsMovesAlongItsAxisOnly) {
  for (const auto constraint : {MovementConstraint::Horizontal, MovementConstraint::Vertical}) {
    PlayedBoard board(Room(
        {With(Levels::Piece({1, 1}, Yellow), [&](auto& piece) { piece.movementConstraint = constraint; })}));
    const Piece& piece = board.NeedPiece({1, 1});
    board.Drag({1, 1}, {4, 4});
    // The drag is diagonal, from {1, 1} to {4, 4}; one coordinate follows it and the other keeps
    // its 1.
    EXPECT_EQ(piece.GridPosition(), constraint == MovementConstraint::Horizontal ? Cell(4, 1) : Cell(1, 4));
  }
}

TEST(Playing, WhatLiesOverTheBoardTakesItsTouches) {
  PlayedBoard board(Room({Levels::Piece({1, 4}, Yellow)}));
  auto& hand = board.controller->Need<RUV::Core::Movement::PieceInputManager>();
  auto& notice = board.stage.Add<Engine::Canvas>("Notice");
  // The picture fills the whole canvas, so it covers the board wherever the pointer goes.
  Engine::AddWidget<Engine::Picture>(notice, "Shade", Engine::Place::Fill());
  bool hit = false;
  board.Drag({1, 4}, {4, 4});
  hand.EnterPowerUpMode([&](Piece&, Cell) { hit = true; }, PowerUpType::Hammer);
  board.Tap({1, 4});
  // Neither the drag nor the tap has come through. The tap hasn't used up the power-up either:
  // with the canvas off, the same tap strikes.
  EXPECT_FALSE(hit);
  EXPECT_EQ(board.NeedPiece({1, 4}).GridPosition(), (Cell{1, 4}));
  notice.SetEnabled(false);
  board.Tap({1, 4});
  EXPECT_TRUE(hit);
}

TEST(Playing, AThumbOnTheFloorKeepsNobodyFromPlaying) {
  PlayedBoard board(Room({Levels::Piece({1, 4}, Yellow), Levels::Piece({1, 5}, Green)}));
  constexpr int Thumb = 7;
  // The thumb is down before the playing finger and lifts in the middle of its drag. Neither may
  // take the piece from the finger, which has its own pointer.
  Engine::Pointer::InjectPress({1, 1}, Thumb);
  board.stage.Frames(3);
  board.Press({1.5f, 4.5f});
  board.MoveTo({3.5f, 4.5f}, 0.2);
  Engine::Pointer::InjectRelease({1, 1}, Thumb);
  board.MoveTo({4.5f, 4.5f}, 0.2);
  board.Release();
  EXPECT_TRUE(board.PieceAt({4, 4}));
}

TEST(Playing, APieceStaysWhereItIsHeldWhenTheWindowChangesItsSize) {
  PlayedBoard board(Room({Levels::Piece({1, 4}, Yellow)}));
  board.Press({1.5f, 4.5f});
  board.MoveTo({3.5f, 4.5f}, 0.2);
  // Gives the piece time to catch up with the finger, so that x = 3 is where it is held when the
  // size changes.
  board.stage.Frames(10);
  Engine::Screen::Resize(800, 500);
  board.stage.Frames(10);
  // The resize ends the press without a release from the test, and the piece is set down where it
  // was, not at its start.
  EXPECT_FALSE(Engine::Pointer::Held());
  EXPECT_EQ(board.NeedPiece({3, 4}).GridPosition(), (Cell{3, 4}));
}

TEST(Playing, AHeldPieceRestsWhenTheFingerDoes) {
  // At the corner between two gaps, both of which the finger pulls towards.
  for (const Vector2 pull : {Vector2{0.49f, 0.45f}, {0.45f, 0.49f}, {0.47f, 0.47f}, {0.4f, 0.7f}}) {
    PlayedBoard board(Room({Levels::Piece({2, 3}, Yellow), Levels::Piece({3, 4}, Green)}));
    const Piece& piece = board.NeedPiece({2, 3});
    board.Press({2.5f, 3.5f});
    board.MoveTo(Vector2{2.5f, 3.5f} + pull, 0.1);
    // Half a second lets the piece come to rest before its place is noted. It may then stray by
    // less than 0.05 over sixty frames, although the finger keeps pulling into the corner.
    board.stage.Play(0.5);
    const Engine::Vector3 rested = piece.Object().Position();
    float most = 0;
    for (int frame = 0; frame < 60; ++frame) {
      board.stage.Frame();
      most = std::max(most, (piece.Object().Position() - rested).Length());
    }
    EXPECT_LT(most, 0.05f) << "pulled by " << pull.x << ", " << pull.y;
  }
}

// Two blue pieces leave; the red one is held back until then.
TEST(Playing, WhatHoldsAPieceBackGoesWithOthers) {
  using Change = std::function<void(PieceConfiguration&)>;
  struct Case {
    PieceStateType state;
    Change held, helper;
  };
  // Each hold has a strength of 2 and there are two helpers, so it must survive the first
  // departure and give way at the second. Locks and ropes need helpers that carry a key or a
  // driver of the right colour; for ice any departure will do.
  const Case cases[] = {
      {PieceStateType::Ice, [](auto& piece) { piece.iceCount = 2; }, [](auto&) {}},
      {PieceStateType::Lock, [](auto& piece) { piece.lockCount = 2; },
       [](auto& piece) { piece.hasKeyForLock = true; }},
      {PieceStateType::Rope,
       [](auto& piece) {
         piece.ropes = {{0, Green}, {1, Green}};
       },
       [](auto& piece) {
         piece.hasScissor = true;
         piece.scissorColor = Green;
       }},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(static_cast<int>(one.state));
    PlayedBoard board(
        Room({With(Levels::Piece({3, 2}, Red), one.held), With(Levels::Piece({4, 2}, Blue), one.helper),
              With(Levels::Piece({4, 3}, Blue), one.helper)}));
    const Piece& held = board.NeedPiece({3, 2});
    EXPECT_EQ(held.StateType(), one.state);
    for (Cell helper : {Cell{4, 2}, Cell{4, 3}}) {
      // Tried before each helper leaves, so the piece is proven to be held at strength 2 and again
      // at 1.
      board.Drag({3, 2}, {1, 2});
      board.stage.Play(0.3);
      EXPECT_EQ(held.Object().Position(), (Engine::Vector3{3, -2})) << "it only shakes";
      board.Drag(helper, {5, helper.y});
    }
    EXPECT_EQ(held.StateType(), PieceStateType::Plain);
    board.Drag({3, 2}, {1, 2});
    board.Settle();
    EXPECT_EQ(board.wins, 1);
  }
}

TEST(Playing, SomePiecesStayWhereverTheyAreDragged) {
  struct Case {
    const char* what;
    std::function<void(PieceConfiguration&)> change;
  };
  const Case cases[] = {
      {"hidden colour", [](auto& piece) { piece.hiddenColorCount = 3; }},
      {"blocker", [](auto& piece) { piece.color = BlockedPiece; }},
      {"star at a plain exit", [](auto& piece) { piece.hasStar = true; }},
      {"single screw", [](auto& piece) { piece.hasScrew = true; }},
      {"other colour", [](auto& piece) { piece.color = Yellow; }},
      {"too long for the exit",
       [](auto& piece) {
         piece.position = {3, 2};
         piece.shape = PieceShape::Bar_3;
       }},
  };
  for (const Case& one : cases) {
    PlayedBoard board(Room({With(Levels::Piece({3, 2}, Red), one.change), Levels::Piece({5, 5}, Blue)}));
    // A plain red piece leaves by this very drag, as the winning test shows. If both pieces are
    // still listed, the change alone has kept it.
    board.Drag({3, 2}, {1, 2});
    EXPECT_EQ(board.controller->GetPieces().size(), 2u) << one.what;
    EXPECT_EQ(board.FindFault(), "") << one.what;
  }
}

TEST(Playing, ACarriedPieceStaysWhenItsCarrierLeaves) {
  PlayedBoard board(
      Room({With(Levels::Piece({3, 2}, Red, PieceShape::Bar_2, PieceRotation::Rotation_90), [](auto& piece) {
        piece.isCarrying = true;
        piece.carryingPieceColor = Blue;
      })}));
  // The carried piece counts from the start, although only its carrier is on the list. The
  // departure of the carrier therefore doesn't win the level.
  EXPECT_EQ(board.controller->TotalNumberOfPieces(), 2);
  // Structure gives offsets from the piece's own cell, so adding {3, 2} yields a cell on the
  // board. The drag takes the piece by its second part.
  const Cell grabbed = board.controller->GetPieces()[0]->Structure()[1] + Cell{3, 2};
  board.Drag(grabbed, {grabbed.x - 2, 2});
  ASSERT_EQ(board.controller->GetPieces().size(), 1u);
  const Piece& carried = *board.controller->GetPieces()[0];
  // What stays behind has the shape of its carrier but its own colour, and so needs the other
  // exit.
  EXPECT_EQ(carried.ElementColor(), Blue);
  EXPECT_EQ(carried.Shape(), PieceShape::Bar_2);
  board.Drag(carried.GridPosition(), {5, 2});
  board.Settle();
  EXPECT_EQ(board.wins, 1);
}

TEST(Playing, AGateLetsItsColourThroughAndNoOther) {
  auto level = Room({Levels::Piece({2, 2}, Blue), Levels::Piece({2, 4}, Yellow), Levels::Piece({4, 5}, Red)});
  // The gates fill the whole column x = 3, so there is no way round them.
  for (int y = 1; y <= 5; ++y) {
    level.inGameObstacles.push_back(Levels::Gate({3, y}, Blue));
  }
  PlayedBoard board(level);
  const Piece& yellow = board.NeedPiece({2, 4});
  board.Drag({2, 4}, {5, 4});
  EXPECT_EQ(yellow.GridPosition(), (Cell{2, 4}));

  board.Drag({2, 2}, {3, 2});
  // While the blue piece stands on the gate, the cell reports the piece. The gates in the other
  // rows stay shut for yellow, as the next drag shows.
  EXPECT_EQ(board.TypeAt({3, 2}), GridObjectType::Piece);
  board.Drag({2, 4}, {{2, 3}, {5, 3}});
  EXPECT_EQ(yellow.GridPosition(), (Cell{2, 3}));

  board.Drag({3, 2}, {5, 2});
  EXPECT_EQ(board.controller->GetPieces().size(), 2u);
  board.Settle();
  EXPECT_EQ(board.TypeAt({3, 2}), GridObjectType::InGameObstacle) << "the gate stands again";
  // This is the row the blue piece went through. The cell must have become a gate again, or yellow
  // would now slip past.
  board.Drag({2, 3}, {{2, 2}, {5, 2}});
  EXPECT_EQ(yellow.GridPosition(), (Cell{2, 2}));
}

TEST(Playing, ACarriedPieceGetsOffAGateOfAnotherColour) {
  auto level = Room({With(Levels::Piece({4, 2}, Blue), [](auto& piece) {
    piece.isCarrying = true;
    piece.carryingPieceColor = Yellow;
  })});
  level.inGameObstacles = {Levels::Gate({5, 2}, Blue)};
  PlayedBoard board(level);
  // The gate lets the blue carrier pass to the exit, which takes it. The yellow piece is left
  // standing on a gate that would never have let it in.
  board.Drag({4, 2}, {5, 2});
  const Piece& carried = board.NeedPiece({5, 2});
  board.Tap({5, 2});
  EXPECT_EQ(carried.GridPosition(), (Cell{5, 2}));
  board.Drag({5, 2}, {3, 2});
  EXPECT_EQ(carried.GridPosition(), (Cell{3, 2}));
  EXPECT_EQ(board.TypeAt({5, 2}), GridObjectType::InGameObstacle);
  board.Drag({3, 2}, {5, 2});
  // Once off, it is stopped like any other yellow piece: back towards x = 5, it gets no further
  // than 4.
  EXPECT_EQ(carried.GridPosition(), (Cell{4, 2}));
}

TEST(Playing, ACrateBreaksWhenEnoughPiecesHaveLeft) {
  auto level = Room({Levels::Piece({1, 1}, Red), Levels::Piece({5, 1}, Blue),
                     With(Levels::Piece({3, 4}, Red), [](auto& piece) { piece.lockCount = 1; })});
  level.pieces[0].hasKeyForLock = true;
  level.crates = {Levels::Crate({2, 3}, PieceShape::Square_3, PieceRotation::Rotation_0, 2)};
  PlayedBoard board(level);
  auto& crate = board.stage.Find<RUV::Core::GridElements::Crate>();
  // A piece below a crate can't be found on the board, yet it is part of the total, so the level
  // can't be won without it.
  EXPECT_EQ(board.PieceAt({3, 4}), nullptr);
  EXPECT_EQ(board.controller->TotalNumberOfPieces(), 3);

  // The red piece brings the key and the first of the two departures, which leaves the crate at 1.
  // The lock below has to hear of it while still covered.
  board.Drag({1, 1}, {1, 2});
  EXPECT_EQ(crate.BlocksLeft(), 1);
  board.Drag({5, 1}, {5, 2});
  const Piece& freed = board.NeedPiece({3, 4});
  EXPECT_EQ(freed.StateType(), PieceStateType::Plain) << "the key has opened its lock below the crate";
  // The cells are free as soon as the count is over. The wait that follows is for the crate to
  // finish breaking before the drag.
  EXPECT_EQ(board.TypeAt({2, 3}), GridObjectType::None);
  board.stage.Play(0.4);
  board.Drag({3, 4}, {{2, 3}, {1, 3}});
  board.Settle();
  EXPECT_EQ(board.wins, 1);
}

TEST(Playing, ACrateThatCoversAPieceInPartIsLeftOut) {
  auto level = Room({Levels::Piece({2, 4}, Red), Levels::Piece({3, 3}, Blue, PieceShape::Bar_3)});
  level.crates = {Levels::Crate({2, 4}, PieceShape::Square_2, PieceRotation::Rotation_0, 1)};
  PlayedBoard board(level);
  // The red piece lies at the crate's own cell, but one piece covered in part is enough to drop
  // the whole crate. Both pieces are then in play from the start.
  EXPECT_TRUE(board.stage.Logged("is invalid, it is partially covering piece Bar_3"));
  EXPECT_EQ(board.controller->GetPieces().size(), 2u);
}

TEST(Playing, APauseTakesThePieceOutOfTheHand) {
  auto level = Room({Levels::Piece({1, 4}, Yellow)});
  level.inGameObstacles = {Levels::Gate({3, 4}, Yellow)};
  PlayedBoard board(level);
  const Piece& piece = board.NeedPiece({1, 4});
  auto& gate = board.stage.Find<RUV::Core::GridElements::InGameObstacle>();
  board.Press({1.5f, 4.5f});
  board.MoveTo({2.5f, 4.5f}, 0.2);
  board.stage.Play(0.3);
  // The gate has moved away for the yellow piece that is held next to it. The pause has to bring
  // it back along with dropping the piece.
  EXPECT_GT(gate.modelsParent->Position().z, 0.4f);
  EXPECT_TRUE(piece.MeshRenderers[0]->outlined);

  board.controller->PauseGame();
  board.stage.Play(0.3);
  EXPECT_FALSE(piece.MeshRenderers[0]->outlined);
  EXPECT_NEAR(gate.modelsParent->Position().z, 0, 0.01);
  EXPECT_EQ(board.TypeAt({2, 4}), GridObjectType::Piece);

  board.controller->ContinueGame();
  // The pointer was never released, so it is still down when the game goes on. Only a fresh press
  // may take the piece, which is why this move leaves it at {2, 4}.
  board.MoveTo({5.5f, 4.5f}, 0.2);
  EXPECT_EQ(piece.GridPosition(), (Cell{2, 4})) << "the finger has to take it again";
  board.Release();
  board.Drag({2, 4}, {5, 4});
  EXPECT_EQ(piece.GridPosition(), (Cell{5, 4}));
}

TEST(Playing, APieceThatWasTouchedWhileHeldBackGoesNowhereByItself) {
  PlayedBoard board(Room({With(Levels::Piece({1, 2}, Red), [](auto& piece) { piece.iceCount = 1; }),
                          Levels::Piece({4, 2}, Blue)}));
  // The piece is frozen and lies right before its own exit, where a tap would otherwise send it
  // out. If this touch were remembered, the piece would leave later, once the ice has gone.
  board.Tap({1, 2});
  board.Drag({4, 2}, {5, 2});
  EXPECT_EQ(board.NeedPiece({1, 2}).StateType(), PieceStateType::Plain);
  board.Tap({3, 5});  // the empty floor
  EXPECT_EQ(board.controller->GetPieces().size(), 1u);
}

TEST(Playing, APowerUpWaitsThroughAPauseUntilItIsCancelled) {
  PlayedBoard board(Room({Levels::Piece({1, 4}, Yellow)}));
  auto& hand = board.controller->Need<RUV::Core::Movement::PieceInputManager>();
  Cell hit;
  auto aim = [&] { hand.EnterPowerUpMode([&](Piece&, Cell cell) { hit = cell; }, PowerUpType::Hammer); };
  aim();
  board.controller->PauseGame();
  board.Tap({1, 4});
  // A hit that was never written still equals an empty Cell, so this shows that the paused board
  // didn't call back.
  EXPECT_EQ(hit, Cell());
  board.controller->ContinueGame();
  EXPECT_EQ(hand.CurrentState(), InputState::PowerUp);
  board.Tap({1, 4});
  EXPECT_EQ(hit, (Cell{1, 4}));
  // One strike ends the mode; a second tap would need a new aim.
  EXPECT_EQ(hand.CurrentState(), InputState::Normal);

  aim();
  board.controller->PauseGame();
  hand.ExitPowerUpMode();
  // Cancelling must not wake a board that is paused. The state stays Disabled, and only
  // ContinueGame brings the normal hand back, not the power-up.
  EXPECT_EQ(hand.CurrentState(), InputState::Disabled);
  board.controller->ContinueGame();
  board.Drag({1, 4}, {4, 4});
  EXPECT_NE(board.PieceAt({4, 4}), nullptr);
}

namespace {

// Serves as both the hint and the offer panel; the two kinds of Show differ in their parameters.
// It keeps the callbacks, so a test can press the button itself by calling onRevive.
struct Views : Engine::Component, RUV::Core::IOutOfMovesHint, Play::ILockOutPanel {
  void Show() override { hint = true; }
  void Hide() override { hint = false; }
  void Show(Engine::Callback<> revive, Engine::Callback<>, bool, Engine::Callback<> close) override {
    ++offers;
    onRevive = revive;
    onClose = close;
  }
  void ClosePopup() override {}
  bool hint = false;
  int offers = 0;
  Engine::Callback<> onRevive, onClose;
};

Views& ShowHintsAndOffers(PlayedBoard& board) {
  // Allows the offer by remote value; without it the board still shows its hint but opens nothing.
  FetchRemoteValues({{"ruv_blocked_rv_popups", R"({"metallicGates": true})"}});
  auto& views = board.stage.Add<Views>();
  // The controller and the offer get the same object, so the test sees both the hint and the
  // offers in one place. The offer also needs a running flow, which the tests open themselves.
  board.controller->outOfMovesPopup = views;
  auto& offer = board.stage.Add<Play::WayOutOffer>();
  offer.board = board.controller;
  offer.panel = views;
  return views;
}

}  // namespace

TEST(Playing, ABlockedBoardOffersAWayOutOnce) {
  auto level = Room({Levels::Piece({1, 2}, Red), Levels::Piece({3, 3}, Blue), Levels::Piece({3, 5}, Yellow)});
  level.exits[1].exitHasBlockingLoop = true;  // open now, closed after the next departure
  PlayedBoard board(level);
  Views& views = ShowHintsAndOffers(board);
  SmallFlow flow(board.stage);
  flow.Open();

  board.Tap({1, 2});
  EXPECT_FALSE(views.hint);
  board.Settle();
  EXPECT_TRUE(views.hint) << "the gate has closed behind the red piece";
  // Being blocked brings only the hint. The offer waits until the player moves a piece and lets it
  // go, as the next drag does.
  EXPECT_EQ(views.offers, 0);
  board.Drag({3, 5}, {4, 5});
  EXPECT_EQ(views.offers, 1);
  EXPECT_EQ(flow.Now(), Metagame::GameFlowState::LevelRestart);
  views.onRevive();
  // Reviving has opened the gate again, so the blue piece has a way out, the hint goes and the
  // timer runs.
  EXPECT_FALSE(views.hint);
  EXPECT_EQ(flow.Now(), Metagame::GameFlowState::LevelTimerRunning);
  board.Drag({3, 3}, {5, 3});
  board.Settle();
  EXPECT_TRUE(views.hint) << "nothing takes the yellow piece";
  board.Drag({4, 5}, {3, 5});
  // The board is blocked a second time and a piece is let go again, but the offer has been used
  // and the count stays at 1.
  EXPECT_EQ(views.offers, 1);
}

TEST(Playing, AWayOutThatRemoteSettingsForbadeIsNotUsedUp) {
  PlayedBoard board(Room({Levels::Piece({1, 2}, Red), Levels::Piece({3, 5}, Yellow)}));
  const Views& views = ShowHintsAndOffers(board);
  SmallFlow flow(board.stage);
  flow.Open();
  board.Tap({1, 2});
  board.Settle();
  for (const bool isAllowed : {false, true}) {
    FetchRemoteValues({{"ruv_blocked_rv_popups", isAllowed ? R"({"metallicGates": true})" : "{}"}});
    // Yellow goes from 3 to 4 and then back, so both rounds end in a real release. The count is 0
    // after the first and 1 after the second, which shows that the refusal has cost nothing.
    board.Drag({isAllowed ? 4 : 3, 5}, {isAllowed ? 3 : 4, 5});
    EXPECT_EQ(views.offers, isAllowed);
  }
}

TEST(Playing, ABoardThatStaysBlockedWithoutItsGatesSaysSo) {
  auto level = Room({Levels::Piece({1, 2}, Red), Levels::Piece({3, 5}, Yellow)});
  for (bool hasGate : {true, false}) {
    level.exits[1].exitHasBlockingLoop = hasGate;
    PlayedBoard board(level);
    Views& views = ShowHintsAndOffers(board);
    SmallFlow flow(board.stage);
    flow.Open();
    board.Tap({1, 2});
    board.Settle();
    board.Drag({3, 5}, {4, 5});
    ASSERT_EQ(views.offers, 1);
    EXPECT_EQ(static_cast<bool>(views.onRevive), hasGate) << "no video for gates that aren't there";
    // Called in both rounds, even with the empty callback, which must then do nothing. No exit
    // takes yellow, so the hint stays whether or not gates were opened.
    views.onRevive();
    EXPECT_TRUE(views.hint);
  }
}

TEST(Playing, TheHintGoesWhenAPowerUpThatWasUnderWayFreesAPiece) {
  auto level = Room({Levels::Piece({1, 2}, Red), Levels::Piece({3, 3}, Blue)});
  // The red departure takes one layer and the hammer the other: 2 - 1 - 1 = 0. Between the two the
  // blue piece is frozen and the board is blocked.
  level.pieces[1].iceCount = 2;
  PlayedBoard board(level);
  auto& views = board.stage.Add<Views>();
  board.controller->outOfMovesPopup = views;
  board.Tap({1, 2});
  // Starting it before the red piece has gone means that the board finds itself blocked while the
  // hammer is already waiting for its target.
  board.controller->StartPowerUpHammer({});  // while the red piece slides out
  board.Settle();
  ASSERT_TRUE(views.hint);
  board.Tap({3, 3});
  board.Settle();
  EXPECT_FALSE(views.hint);
}

TEST(Playing, AMagnetOnAFrozenColorTakesALayerOffEachPieceAndSaysIfThatFreesNone) {
  auto level = Room({Levels::Piece({1, 1}, Blue), Levels::Piece({3, 3}, Blue)});
  level.pieces[0].iceCount = level.pieces[1].iceCount = 2;
  PlayedBoard board(level);
  auto& views = board.stage.Add<Views>();
  board.controller->outOfMovesPopup = views;
  for (const bool isStillFrozen : {true, false}) {
    board.controller->StartPowerUpMagnet({});
    // In the second round the hint was showing, so starting the magnet has to take it away first.
    EXPECT_FALSE(views.hint);
    board.Tap({3, 3});
    board.Settle();
    // One tap works on both blue pieces: their ice goes from 2 to 1, which frees none and brings
    // the hint, then from 1 to 0.
    EXPECT_EQ(views.hint, isStillFrozen);
  }
  for (const Cell cell : {Cell{3, 3}, {1, 1}}) {
    board.Drag(cell, {5, 3});
    board.Settle();
  }
  EXPECT_EQ(board.wins, 1);
}

TEST(Playing, TheWayOutIsOfferedAsTheGameShips) {
  WholeGame game;
  // No remote values are set by this test, so the permission has to come with the game as
  // WholeGame sets it up.
  EXPECT_TRUE(Play::BlockedUserRewardedVideoPopups(true).metallicGates);
}

TEST(Playing, OnlyThePlayersOwnLettingGoOpensTheOffer) {
  using RUV::Core::LevelController;
  const std::pair<const char*, void (*)(LevelController&)> takers[] = {
      {"pause", [](LevelController& board) { board.PauseGame(); }},
      {"reset", [](LevelController& board) { board.Revive({}); }},
      {"power-up", [](LevelController& board) { board.StartPowerUpHammer({}); }},
  };
  for (const auto& [what, take] : takers) {
    PlayedBoard board(Room({Levels::Piece({1, 2}, Red), Levels::Piece({3, 5}, Yellow)}));
    Views& views = ShowHintsAndOffers(board);
    board.Tap({1, 2});
    board.Settle();
    ASSERT_TRUE(views.hint);
    // The board is blocked and a piece is in the hand, so an ordinary release would open the
    // offer. Here something else takes the piece first, and the later release must not count as
    // the player's.
    board.Press({3.5f, 5.5f});
    take(*board.controller);
    board.Release();
    EXPECT_EQ(views.offers, 0) << what;
  }
}

TEST(Playing, WhatFramesTheBoardIsStillThere) {
  PlayedBoard board(Room({Levels::Piece({1, 2}, Red), Levels::Piece({3, 5}, Blue)}));
  // Noted before the tap, so the check doesn't depend on how many bounds the level has to begin
  // with.
  const std::size_t all = board.controller->LevelBounds().size();
  board.Tap({1, 2});
  EXPECT_EQ(board.controller->LevelBounds().size(), all - 1) << "not even while it slides out";
  board.controller->ResetLevel(false);
  board.Settle();
  EXPECT_THAT(board.controller->LevelBounds(), IsEmpty());
}

TEST(Playing, ABoardThatWasClearedAwayTakesNoMoreTouches) {
  PlayedBoard board(Room({Levels::Piece({1, 2}, Red)}));
  int removed = 0;
  board.controller->OnPieceRemovedFromBoard.Add([&](auto&, auto*) { ++removed; });
  board.controller->ResetLevel(false);
  // Continuing would wake the hand on a normal board. After the reset it must not bring back a
  // piece that a tap could send through the exit.
  board.controller->ContinueGame();
  board.Tap({1, 2});
  EXPECT_EQ(removed, 0);
}

TEST(Playing, TheExitsThatTakeAPieceLightUpWhileItIsHeld) {
  auto level = Room({Levels::Piece({3, 2}, Red), Levels::Piece({3, 5}, Blue),
                     With(Levels::Piece({5, 5}, Red), [](auto& piece) { piece.hiddenColorCount = 3; })});
  level.exits.push_back(Levels::Exit(ExitTypes::Top, {2, 0}, 2, {Red}));
  // One layer, so a single departure melts it. Until then this second red exit must stay dark.
  level.exits[2].iceCount = 1;
  PlayedBoard board(level);
  auto lit = [&] {
    std::vector<int> exits;
    for (int i = 0; i < 3; ++i) {
      if (board.Exit(i).MeshRenderers.front()->outlined) exits.push_back(i);
    }
    return exits;
  };
  board.Press({3.5f, 5.5f});
  EXPECT_EQ(lit(), std::vector{1});
  board.Release();
  EXPECT_THAT(lit(), IsEmpty());
  board.Press({5.5f, 5.5f});
  EXPECT_THAT(lit(), IsEmpty()) << "its colour is a secret";
  board.Release();
  board.controller->StartPowerUpHammer({});
  // The blow lands with a delay. The red piece is therefore picked up while the top exit is still
  // frozen, and the light has to be brought up to date during the hold.
  board.Tap({3, 5});
  board.Press({3.5f, 2.5f});
  EXPECT_EQ(lit(), std::vector{0}) << "the other red one is frozen";
  board.stage.Play(0.6);
  EXPECT_EQ(lit(), (std::vector{0, 2})) << "the hammer's blow has melted its ice";
  // At x = 1 the piece touches the red exit and is taken without a release. The hidden one is all
  // that remains on the list.
  board.MoveTo({1.5f, 2.5f}, 0.3);
  EXPECT_EQ(board.controller->GetPieces().size(), 1u);
  EXPECT_THAT(lit(), IsEmpty()) << "it has left although the finger still presses";
}

TEST(Playing, TheDeviceTremblesWhenTheHandAndTheExitTakeAPiece) {
  // The silent round goes first, so its count of 0 can't contain pulses from the other.
  for (const bool isOn : {false, true}) {
    PlayedBoard board(Room({Levels::Piece({1, 2}, Red)}));
    board.stage.Add<Presentation::HapticsManager>().SetVibrationEnabled(isOn);
    board.Tap({1, 2});
    board.Settle();
    const auto pulses =
        Platform::LocalBridge::Instance().Requests("android.os.VibrationEffect", "createOneShot");
    EXPECT_EQ(pulses.size(), isOn ? 4u : 0u);  // taken up, let go, and twice by the exit
  }
}

TEST(Playing, AResetBoardForgetsWhatWasOnItsWay) {
  PlayedBoard board(Room({Levels::Piece({1, 2}, Red), Levels::Piece({4, 4}, Yellow)}));
  board.Tap({1, 2});
  board.stage.Play(0.5);
  // Half a second is too short for the piece to have gone, so its way out is still running when
  // the board is built anew. Were that not stopped, the new board would count a departure.
  board.controller->Revive({});
  EXPECT_EQ(board.controller->GetPieces().size(), 2u);
  board.Settle();
  EXPECT_EQ(board.controller->PiecesDestroyed(), 0);
  const std::string tree = board.stage.Tree();
  // The first and the last place of the name are the same, so it stands in the tree no more than
  // once.
  EXPECT_EQ(tree.find("LevelGrid"), tree.rfind("LevelGrid")) << "the old board is gone";
  board.controller->TutorialsFinished();
  board.Tap({1, 2});
  EXPECT_EQ(board.controller->GetPieces().size(), 1u);
}

TEST(Playing, ALevelWithAnUnknownPieceIsRefusedAndTheBoardStays) {
  PlayedBoard board(Room({Levels::Piece({3, 2}, Red)}));
  auto bad = std::make_shared<LevelDataScriptable>(Room({Levels::Piece({2, 2}, Red, PieceShape::Box_4x3)}));
  // The refusal must come before the old board is touched. The drag and the win below show that it
  // can still be played to its end.
  EXPECT_THROW(board.controller->LoadLevel(bad, {}, *board.camera, 30, 1, board.theme),
               Engine::ArgumentError);
  EXPECT_TRUE(board.stage.Logged("No prefab collection found for shape: Box_4x3"));
  board.Drag({3, 2}, {1, 2});
  board.Settle();
  EXPECT_EQ(board.wins, 1);
}

TEST(Playing, CollectablesLieOnPlainPiecesOneEachInTheirOrder) {
  auto level = std::make_shared<LevelDataScriptable>(
      Room({Levels::Piece({1, 1}, Red), Levels::Piece({2, 1}, Blue), Levels::Piece({3, 1}, Yellow),
            With(Levels::Piece({4, 1}, Red), [](auto& piece) { piece.iceCount = 1; }),
            With(Levels::Piece({5, 1}, Blue), [](auto& piece) { piece.hasStar = true; })}));
  PlayedBoard board(*level);
  const Engine::Image icon = Engine::ShapeArt::Flat(std::vector<Engine::Cell>{{0, 0}}, {});
  auto leaf = Tokens("leaf", 3, icon);
  auto coin = Tokens("coin", 4, icon);
  board.controller->LoadLevel(level, {leaf, coin}, *board.camera, 30, 1, board.theme);
  std::map<std::string, int> counts;
  for (const auto& piece : board.controller->GetPieces()) {
    ++counts[piece->Collectable() ? piece->Collectable()->Name() : "none"];
  }
  // Seven tokens for five pieces: all 3 leaves are laid out first, then 1 coin, which makes 4. One
  // piece is passed over, and the coins left have no place.
  EXPECT_EQ(counts, (std::map<std::string, int>{{"leaf", 3}, {"coin", 1}, {"none", 1}}));
}

// 60 frames and 50 steps of the physics a second don't show as a stutter.
TEST(Playing, ADraggedPieceMovesAsEvenlyAsTheFinger) {
  LevelDataScriptable level;
  // Long enough that the piece, which ends near y = 5, never reaches the wall at the far end.
  level.gridSize = {4, 14};
  level.pieces.push_back(Levels::Piece({1, 1}, ElementColor::Red));
  Levels::Fence(level);
  PlayedBoard board(level);
  board.Press(PlayedBoard::MiddleOf({1, 1}));
  const auto& piece = board.NeedPiece({1, 1}).Object();
  // A first stretch gets the piece moving before anything is measured, so its start isn't taken
  // for a stutter.
  board.MoveTo({1.5f, 3.9f}, 0.4);
  for (int frame = 1; frame <= 12; ++frame) {
    const float before = piece.Position().y;
    board.MoveTo({1.5f, 3.9f + 0.1f * static_cast<float>(frame)}, 0);
    // Six frames share five steps of the physics, so a piece drawn only at its steps would stand
    // still in one frame of six. It has to move by 0.1 in each, and downwards means that its y
    // gets smaller.
    EXPECT_NEAR(before - piece.Position().y, 0.1f, 0.004f) << frame;
  }
}

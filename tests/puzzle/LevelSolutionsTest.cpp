/*
 * Plays the stored solutions against the shipped levels to show that they can be won. A solution
 * is a list of drags, each with a starting cell and a string of step letters, and it can be run in
 * three ways: on the solver's state, on a real board by placing the piece cell by cell, or on a
 * real board with a simulated finger. The remaining tests ask the solver about dead ends, check
 * which piece the lightning picks, and replay solutions on mirrored and recoloured variants.
 */
#include <gtest/gtest.h>

#include "puzzle/elements/Piece.h"
#include "puzzle/levels/LevelsLibrary.h"
#include "puzzle/movement/PieceInputManager.h"
#include "puzzle/movement/PieceMovement.h"
#include "puzzle/solver/Solver.h"
#include "support/Levels.h"
#include "support/PlayedBoard.h"
#include "support/Solutions.h"

using namespace Puzzle;
using RUV::Core::GridElements::Piece;

namespace {

using Solutions::Drag;
using Solutions::Solution;
using Solutions::StepOf;

// Carries the piece from cell to cell by the rules of the board, without the finger and the time it needs.
// Returns what went wrong.
std::string Carry(PlayedBoard& board, const Drag& drag) {
  Piece* piece = board.PieceAt(drag.from);
  if (!piece) return "no piece is there";
  auto& movement = piece->Need<RUV::Core::Movement::PieceMovement>();
  auto& hand = board.controller->Need<RUV::Core::Movement::PieceInputManager>();
  if (!movement.CanBeMoved()) return "the piece is held back";

  auto place = [&] { return piece->Object().Position(); };
  // Stands in for the input code: the movement and the input manager are both told of the start
  // here and of the end below, in this order.
  movement.BeginDrag(place().XY());
  hand.OnPieceBeginDrag(*piece);
  movement.ContinueDrag(place().XY());
  const auto& grid = *board.controller->GetGridManager();
  // Two grids are needed: the record tells holes from floor, and the live grid knows where the
  // pieces are now.
  const auto record = board.level->GetLevelGrid();
  Cell at = piece->GridPosition();
  for (char letter : drag.steps) {
    // The piece may go through an exit while the drag is continued. Checking before a step, not
    // after it, allows that on the last letter and reports it when letters are left over.
    if (!movement.IsDragging()) return "the piece has left too early";
    const Cell step = StepOf(letter);
    const bool isAcross = piece->MovementConstraint() ==
                          (step.x != 0 ? MovementConstraint::Vertical : MovementConstraint::Horizontal);
    if (isAcross) return "the piece doesn't move that way";
    at = at + step;
    for (Cell cell : RUV::Core::Utilities::GetStructureCellsInPosition(at, piece->Structure())) {
      const bool isFloor = grid.IsValidCell(cell) && record.GetCell(cell)->PieceType != GridObjectType::None;
      if (!isFloor || !grid.IsCellFreeForPieceToMove(*piece, cell)) return "something is in the way";
    }
    // Rows grow downwards but world y grows upwards, so row 3 lies at y = -3. The depth stays as
    // the drag has set it.
    const auto x = static_cast<float>(at.x), y = static_cast<float>(-at.y);
    piece->Object().SetPosition({x, y, place().z});
    movement.ContinueDrag({x, y});
  }
  movement.EndDrag();
  hand.OnPieceSnappedToPosition(*piece);
  return {};
}

// The same with the finger on the screen, colliding on the way.
std::string Pull(PlayedBoard& board, const Drag& drag) {
  const Piece* piece = board.PieceAt(drag.from);
  if (!piece) return "no piece is there";
  // The finger has to land on a cell that the piece covers, so the first offset of its structure
  // is added to its position.
  Cell at = drag.from + piece->Structure()[0];
  board.Press(PlayedBoard::MiddleOf(at));
  for (char letter : drag.steps) {
    at = at + StepOf(letter);
    board.MoveTo(PlayedBoard::MiddleOf(at), 0.08);
    // Lets some frames pass before the next cell, as here the piece has to follow the finger
    // through the physics instead of being placed.
    board.stage.Frames(4);
  }
  board.Release();
  board.stage.Frames(3);
  return board.FindFault();
}

void PlayToTheEnd(PlayedBoard& board, const Solution& solution,
                  std::string (*move)(PlayedBoard&, const Drag&) = Carry) {
  for (const Drag& drag : solution) {
    const std::string fault = move(board, drag);
    // A failed ASSERT leaves just this function, which is why the tests that loop over levels ask
    // HasFatalFailure() after calling it.
    ASSERT_EQ(fault, "") << drag.from.x << "," << drag.from.y << " " << drag.steps;
  }
  board.Settle();
  EXPECT_EQ(board.wins, 1);
}

void PlayToTheEnd(const LevelDataScriptable& level, const Solution& solution,
                  std::string (*move)(PlayedBoard&, const Drag&) = Carry) {
  PlayedBoard board(level, {.width = 108, .height = 192});  // nobody looks at it
  PlayToTheEnd(board, solution, move);
}

// The same on the solver's bits, which takes no time.
bool IsWonOnPaper(const LevelDataScriptable& level, const Solution& solution) {
  using namespace Solving;
  const Field field(level);
  State state = field.Start();
  for (const Drag& drag : solution) {
    int block = 0;
    const int count = static_cast<int>(field.Blocks().size());
    // A block at the right position doesn't count if it can't move, so the search goes on past it.
    while (block < count && !(field.CanMove(state, block) && field.PositionOf(state, block) == drag.from))
      ++block;
    if (block == count) return false;
    // The letters are relative steps, so they can be added to the block's corner just as well as
    // to its position. The end of the drag alone is compared, not the path to it.
    Cell end = field.CellAt(state.corners[static_cast<std::size_t>(block)]);
    for (char letter : drag.steps)
      end = end + StepOf(letter);
    const int corner = field.Index(end);
    const auto leaving = field.FindDeparture(state, block);
    const bool leaves = leaving && leaving->corner == corner;
    // Reach gives one bit for each cell the corner can get to. The departure is tried first,
    // because a drag that ends there takes the block off the board instead of putting it down.
    if (!leaves && !(field.Reach(state, block) >> corner & 1)) return false;
    field.Apply(state, leaves ? *leaving : Move{block, corner});
  }
  return state.left == 0;
}

class LevelSolutions : public testing::Test {
 protected:
  // Runs once for the whole suite, so the levels and solutions are read a single time. The stage
  // is needed just while loading.
  static void SetUpTestSuite() {
    Stage stage;
    levels = LevelsLibrary::BuiltIn().levels;
    solutions = Solutions::Read();
  }
  inline static std::vector<LevelInProgression> levels;
  inline static std::map<int, Solution> solutions;
};

}  // namespace

TEST_F(LevelSolutions, EveryLevelCanBeWon) {
  ASSERT_EQ(levels.size(), solutions.size()) << "solutions.txt has a line for each level";
  for (std::size_t i = 0; i < levels.size(); ++i) {
    SCOPED_TRACE("level " + std::to_string(i + 1));
    // The map is keyed by level number, which starts at 1. A missing number yields an empty
    // solution, and that fails because pieces are left.
    const Solution& solution = solutions[static_cast<int>(i) + 1];
    EXPECT_TRUE(IsWonOnPaper(*levels[i].levelId, solution));
    // The check on paper covers each level. The slower board plays the first 100 and then those
    // whose index divides by 6.
    if (i < 100 || i % 6 == 0) PlayToTheEnd(*levels[i].levelId, solution);
    if (HasFatalFailure()) return;
  }
}

TEST_F(LevelSolutions, TheFingerWinsLevelsFromAllOverTheRange) {
  for (std::size_t i = 3; i < levels.size(); i += 33) {
    SCOPED_TRACE("level " + std::to_string(i + 1));
    PlayToTheEnd(*levels[i].levelId, solutions[static_cast<int>(i) + 1], Pull);
    if (HasFatalFailure()) return;
  }
}

// Whoever pulls the pieces out in a bad order is told that there are no more moves.
TEST_F(LevelSolutions, NoLevelEndsDeadWithoutAWord) {
  for (std::size_t i = 0; i < levels.size(); ++i) {
    // The search for dead ends is left out where the order of the pieces makes no difference.
    if (!Solving::Field::OrderMatters(*levels[i].levelId)) continue;
    const Solving::Field field(*levels[i].levelId);
    EXPECT_FALSE(Solving::Solver(field).CanEndSilently()) << "level " << i + 1;
  }
}

// When the left piece leaves first, the gate shuts before the right one, which the frozen piece keeps from
// the other exit. The other way round both get out.
TEST(LevelsThatEndDead, AreFoundWhicheverPieceComesFirstInTheRecord) {
  LevelDataScriptable level;
  level.gridSize = {5, 3};
  level.pieces = {Levels::Piece({1, 1}, ElementColor::Red), Levels::Piece({2, 1}, ElementColor::Green),
                  Levels::Piece({3, 1}, ElementColor::Red)};
  level.pieces[1].iceCount = 2;
  level.exits = {Levels::Exit(ExitTypes::Left, {0, 1}, 1, {ElementColor::Red}),
                 Levels::Exit(ExitTypes::Right, {4, 1}, 1, {ElementColor::Red})};
  level.exits[1].exitHasBlockingLoop = true;
  Levels::Fence(level);
  for (const char* first : {"left", "right"}) {
    const Solving::Field field(level);
    EXPECT_TRUE(Solving::Solver(field).CanEndSilently()) << first;
    // Changes the order in the record but not the board, so the second pass must find the same
    // dead end with the right piece listed first.
    std::swap(level.pieces.front(), level.pieces.back());
  }
}

// The green piece is needed: once the lightning has taken it, the blue one's gate is shut for good.
TEST(Lightning, StrikesOnlyWhereTheRestCanBeWon) {
  LevelDataScriptable level;
  level.gridSize = {5, 5};
  level.pieces = {Levels::Piece({1, 1}, ElementColor::Green), Levels::Piece({3, 3}, ElementColor::Blue)};
  level.exits = {Levels::Exit(ExitTypes::Left, {0, 1}, 1, {ElementColor::Green}),
                 Levels::Exit(ExitTypes::Right, {4, 3}, 1, {ElementColor::Blue})};
  level.exits[1].exitHasBlockingLoop = true;
  Levels::Fence(level);
  PlayedBoard board(level);
  Piece* target = nullptr;
  // Repeats the choice because one lucky draw would prove little: a pick at even odds between the
  // two pieces would hit the blue one twelve times running in 1 of 4096 runs.
  for (int draw = 0; draw < 12; ++draw) {
    const auto choice = board.controller->ChooseLightningTarget();
    ASSERT_TRUE(board.stage.PlayUntil([&] { return choice.Done(); }, 1));
    target = choice.Result().Get();
    ASSERT_EQ(target, board.PieceAt({3, 3}));
  }
  board.controller->StartLightning(*target);
  board.stage.Play(0.9);
  ASSERT_EQ(board.controller->PiecesDestroyed(), 1);
  // The solution is searched from the board as the lightning has left it, with the green piece
  // still to go.
  PlayToTheEnd(board, Solutions::Find(*board.controller));
}

// The endless mode plays them upside down, often mirrored, and in other colours.
TEST_F(LevelSolutions, WhatComesAgainInEndlessModeCanStillBeWon) {
  for (std::size_t i = 100; i < levels.size(); i += 5) {
    SCOPED_TRACE("level " + std::to_string(i + 1));
    const LevelDataScriptable& level = *levels[i].levelId;
    // Since i grows by 5, its parity alternates, so half of the variants are mirrored sideways as
    // well. The drags get the same flips, but need no change for the colours because they name
    // cells.
    const bool isMirrored = i % 2 == 0;
    LevelDataScriptable variant;
    RUV::Core::Utilities::CreateLevelVariant(level, variant, isMirrored, true, static_cast<int>(i));
    PlayToTheEnd(variant,
                 Solutions::Mirrored(solutions[static_cast<int>(i) + 1], isMirrored, true, level.gridSize));
    if (HasFatalFailure()) return;
  }
}

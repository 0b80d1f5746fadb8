/*
 * Plays random levels with a simulated finger and checks that the pieces obey the board. Crowd
 * draws a level from seeded dice, PlayedBoard runs it, and AnyPieceOn picks what to grab. One test
 * asks LongestWay for a route and expects the piece to arrive at its end; the other pulls pieces
 * to random points and looks for faults during and after each drag. The same dice make the level
 * and the drags, so a seed and a drag number are enough to repeat a failure, but one added throw
 * changes everything after it.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <random>
#include <set>

#include "puzzle/elements/Piece.h"
#include "puzzle/grid/GridManager.h"
#include "puzzle/levels/PieceStructures.h"
#include "support/Levels.h"
#include "support/PlayedBoard.h"

using namespace Puzzle;

namespace {

// Random numbers that come out the same with every standard library: the sequence of mt19937 is
// fixed by the standard, while the results of its distributions are not.
class Dice {
 public:
  explicit Dice(unsigned seed) : _random(seed) {}
  // Gives 0 to count - 1. The count is a divisor, so it must be above zero.
  int operator()(int count) { return static_cast<int>(_random() % static_cast<unsigned>(count)); }

 private:
  std::mt19937 _random;
};

// Two thirds of the floor are full; some walls and gates stand in between.
LevelDataScriptable Crowd(Dice& dice) {
  LevelDataScriptable level;
  // Between 7 x 8 and 9 x 10 cells, with the outer ring included.
  level.gridSize = {7 + dice(3), 8 + dice(3)};
  std::set<Cell> taken;
  const Cell last = level.gridSize - Cell{1, 1};
  // Leaves the outer ring alone, since fence and exits belong there. In a level 7 wide last.x is
  // 6, so columns 1 to 5 can be used, the same ones anyCell draws from.
  auto isFree = [&](Cell cell) {
    return cell.x > 0 && cell.y > 0 && cell.x < last.x && cell.y < last.y && !taken.contains(cell);
  };
  // Braces evaluate from left to right, so x is always thrown before y. Arguments in parentheses
  // would have no such order.
  auto anyCell = [&] { return Cell{1 + dice(last.x - 1), 1 + dice(last.y - 1)}; };
  // A throw that hits a taken cell is dropped and not repeated, so a level has at most three walls
  // and three gates.
  for (int i = 0; i < 3; ++i) {
    if (Cell cell = anyCell(); isFree(cell)) {
      taken.insert(cell);
      level.obstacles.push_back(Levels::Wall(cell));
    }
    if (Cell cell = anyCell(); isFree(cell)) {
      taken.insert(cell);
      level.inGameObstacles.push_back(Levels::Gate(cell, static_cast<ElementColor>(dice(4))));
    }
  }
  // Walls and gates count as well, because taken holds them too. A level of 7 x 8 has 5 * 6 = 30
  // inner cells, so filling stops at 20 or just above. The limit of 300 attempts ends the loop
  // when nothing more fits.
  const auto room = static_cast<std::size_t>((last.x - 1) * (last.y - 1) * 2 / 3);
  for (int attempt = 0; attempt < 300 && taken.size() < room; ++attempt) {
    const auto shape = static_cast<PieceShape>(dice(12));
    const auto rotation = static_cast<PieceRotation>(90 * dice(4));
    const Cell place = anyCell();
    const CellList cells = PieceStructures::GetStructure(shape, rotation);
    if (std::all_of(cells.begin(), cells.end(), [&](Cell offset) { return isFree(place + offset); })) {
      for (Cell offset : cells)
        taken.insert(place + offset);
      auto piece = Levels::Piece(place, static_cast<ElementColor>(dice(6)), shape, rotation);
      // One piece in six, on average, can only move sideways.
      piece.movementConstraint = dice(6) ? MovementConstraint::None : MovementConstraint::Horizontal;
      level.pieces.push_back(piece);
    }
  }
  level.exits = {Levels::Exit(ExitTypes::Left, {0, 2}, 3, {static_cast<ElementColor>(dice(6))}),
                 Levels::Exit(ExitTypes::Bottom, {2, last.y}, 3, {static_cast<ElementColor>(dice(6))})};
  Levels::Fence(level);
  return level;
}

// The anchors on the shortest way to the place that is farthest from where the piece stands.
std::vector<Cell> LongestWay(const PlayedBoard& board, const RUV::Core::GridElements::Piece& piece) {
  auto isFree = [&](Cell anchor) {
    // The whole shape has to fit, not only the anchor. Cells held by the piece itself count as
    // free, or it would block its own first step. A null cell lies outside the grid.
    return std::ranges::all_of(piece.Structure(), [&](Cell offset) {
      const auto* cell = board.controller->GetGridManager()->GetCell(anchor + offset);
      return cell && (cell->PieceType == GridObjectType::None || cell->Owner.Get() == &piece);
    });
  };
  // Doubles as the list of visited anchors. The start is its own predecessor, which keeps the
  // search from entering it again.
  std::map<Cell, Cell> cameFrom{{piece.GridPosition(), piece.GridPosition()}};
  std::vector<Cell> reached{piece.GridPosition()};
  // A breadth-first search with the vector as its queue. It grows during the loop, so it is read
  // by index; iterators could become invalid. Anchors are added in order of distance, which makes
  // the last one the farthest.
  for (std::size_t i = 0; i < reached.size(); ++i) {
    for (Cell step : {Cell{1, 0}, Cell{-1, 0}, Cell{0, 1}, Cell{0, -1}}) {
      const bool mayGo = piece.MovementConstraint() == MovementConstraint::None || step.y == 0;
      const Cell next = reached[i] + step;
      if (mayGo && !cameFrom.contains(next) && isFree(next)) {
        cameFrom[next] = reached[i];
        reached.push_back(next);
      }
    }
  }
  // Walks back from the farthest anchor and then turns the list round. A piece that can't move
  // gets a way with just its own place.
  std::vector<Cell> way{reached.back()};
  while (way.back() != piece.GridPosition()) {
    way.push_back(cameFrom[way.back()]);
  }
  std::ranges::reverse(way);
  return way;
}

Engine::Ref<RUV::Core::GridElements::Piece> AnyPieceOn(const PlayedBoard& board, Dice& dice) {
  // There must be a piece left, as the dice can't take a count of zero. Both tests check that
  // before each drag.
  const auto& pieces = board.controller->GetPieces();
  return pieces[static_cast<std::size_t>(dice(static_cast<int>(pieces.size())))];
}

}  // namespace

// A hurried player, who is never quite in the middle of a lane.
TEST(CrowdedBoards, WhereThereIsAWayAPieceFollowsTheFinger) {
  int steps = 0;
  for (unsigned seed = 1; seed <= 8; ++seed) {
    Dice dice(seed);
    PlayedBoard board(Crowd(dice));
    for (int drag = 0; drag < 15 && !board.controller->GetPieces().empty(); ++drag) {
      const auto piece = AnyPieceOn(board, dice);
      const std::vector<Cell> way = LongestWay(board, *piece);
      // The finger holds the first cell of the shape, which need not be the anchor, so the same
      // offset is added to each stop on the way.
      const Cell grabbed = piece->Structure()[0];
      board.Press(PlayedBoard::MiddleOf(way.front() + grabbed));
      for (Cell anchor : way) {
        // Between -0.25 and 0.24 in each direction, so up to a quarter of a cell beside the
        // middle.
        const Engine::Vector2 aside{static_cast<float>(dice(50) - 25) / 100,
                                    static_cast<float>(dice(50) - 25) / 100};
        board.MoveTo(PlayedBoard::MiddleOf(anchor + grabbed) + aside, 0.07);
      }
      board.Release();
      // A piece may leave through an exit on the way. Only one that is still on the board has to
      // stand at the end of the route.
      if (piece && board.PieceAt(piece->GridPosition()) == piece.Get()) {
        ASSERT_EQ(piece->GridPosition(), way.back())
            << piece->Name() << " from " << way.front().x << ", " << way.front().y << ", seed " << seed
            << ", drag " << drag;
        steps += static_cast<int>(way.size()) - 1;
      }
    }
  }
  // Guards against a test that passes because hardly anything could move.
  EXPECT_GT(steps, 100);
}

// A child plays: it grabs anything, tears at it, flings it about and lets go anywhere.
TEST(CrowdedBoards, NoPieceEverOverlapsAnotherOrLeavesTheTray) {
  int moved = 0, left = 0;
  for (unsigned seed = 1; seed <= 8; ++seed) {
    Dice dice(seed);
    PlayedBoard board(Crowd(dice));
    const auto all = board.controller->GetPieces().size();
    auto anyPoint = [&] {
      // From -1.5 to 11.49 across and -1.5 to 12.49 in the other direction.
      return Engine::Vector2{static_cast<float>(dice(1300)) / 100 - 1.5f,
                             static_cast<float>(dice(1400)) / 100 - 1.5f};
    };
    for (int drag = 0; drag < 25 && !board.controller->GetPieces().empty(); ++drag) {
      const auto piece = AnyPieceOn(board, dice);
      const Cell start = piece->GridPosition();
      board.Press(PlayedBoard::MiddleOf(start + piece->Structure()[0]));
      for (int pull = 0; pull < 2; ++pull) {
        board.MoveTo(anyPoint(), dice(10) * 0.02);
        // Looked at in the middle of the pull and again after 0 to 4 more frames, since a fault
        // could show up during the drag and be gone after the release.
        ASSERT_EQ(board.FindFault(), "") << "seed " << seed << ", drag " << drag;
        board.stage.Frames(dice(5));
        ASSERT_EQ(board.FindFault(), "") << "seed " << seed << ", drag " << drag;
      }
      board.Release();
      ASSERT_EQ(board.FindFault(), "") << "after seed " << seed << ", drag " << drag;
      if (piece && board.PieceAt(piece->GridPosition()) == piece.Get()) {
        const auto place = piece->Object().Position();
        // After the release a piece must stand exactly on its cell. Rows count downwards while the
        // world's y goes up, so cell 3, 5 lies at 3, -5.
        ASSERT_EQ(place.XY(), (Engine::Vector2{static_cast<float>(piece->GridPosition().x),
                                               -static_cast<float>(piece->GridPosition().y)}));
        moved += piece->GridPosition() != start;
      }
    }
    left += static_cast<int>(all - board.controller->GetPieces().size());
  }
  // Enough pieces must have changed their place or left the board, or the checks above would prove
  // little.
  EXPECT_GT(moved, 40);
  EXPECT_GT(left, 2);
}

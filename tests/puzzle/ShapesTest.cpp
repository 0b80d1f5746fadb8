/*
 * Checks the table of piece shapes, the solver that covers cells with them and the small helpers
 * for cells. Turns of a shape are compared as lists of cells, which Sorted first moves to a common
 * corner and order. The solver's answers are compared in full, with shape, rotation and place, so
 * among several equally small covers the one it picks is fixed as well.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "puzzle/Utilities.h"
#include "puzzle/levels/PieceStructureSolver.h"
#include "puzzle/levels/PieceStructures.h"
#include "support/Stage.h"

using namespace Puzzle;
using RUV::Core::Utilities;
using enum PieceShape;
using enum PieceRotation;

namespace {

// Two lists come out equal if they hold the same shape, wherever it lies: (4, 4), (3, 4), (4, 5)
// is moved by (-3, -4) to (1, 0), (0, 0), (1, 1) and then sorted. An empty list throws, because it
// has no rectangle.
CellList Sorted(CellList cells) {
  const Cell corner = Utilities::GetStructureRect(cells).Corner();
  cells = Utilities::GetStructureCellsInPosition(Cell{} - corner, cells);
  std::sort(cells.begin(), cells.end());
  return cells;
}

CellList Block(Cell corner, int width, int height) {
  CellList cells;
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x)
      cells.push_back(corner + Cell{x, y});
  }
  return cells;
}

CellList Without(CellList cells, Cell cell) {
  std::erase(cells, cell);
  return cells;
}

}  // namespace

TEST(PieceStructures, EveryTurnIsTheSameShapeAroundItsAnchor) {
  ASSERT_EQ(PieceStructures::AllStructures().size(), 24u);
  for (const auto& shape : PieceStructures::AllStructures()) {
    CellList turned = PieceStructures::GetStructure(shape.shape, Rotation_0);
    const CellList twin = Sorted(turned);
    for (const auto& turn : shape.turns) {
      EXPECT_TRUE(std::count(turn.cells.begin(), turn.cells.end(), Cell{}) == 1) << NameOf(shape.shape);
      bool isTheSame = false;
      for (int quarter = 0; quarter < 4; ++quarter) {
        // A quarter turn: (1, 0) goes to (0, -1), (-1, 0), (0, 1) and back. Four of them restore
        // `turned` for the next comparison.
        for (Cell& cell : turned)
          cell = {cell.y, -cell.x};
        isTheSame |= Sorted(turned) == Sorted(turn.cells);
      }
      EXPECT_TRUE(isTheSame) << NameOf(shape.shape) << " " << NameOf(turn.rotation);
    }
  }
}

TEST(PieceStructures, GivesCopiesInStoredOrder) {
  CellList cells = PieceStructures::GetStructure(L_Small, Rotation_0);
  EXPECT_EQ(cells, (CellList{{0, 0}, {-1, 0}, {0, 1}}));
  // Emptying the result must not reach the stored shape.
  cells.clear();
  EXPECT_EQ(PieceStructures::GetStructure(L_Small, Rotation_0).size(), 3u);
}

TEST(PieceStructures, ReportsAnUnknownTurnByNameAndNumber) {
  Stage stage;
  EXPECT_TRUE(PieceStructures::GetStructure(Cross, static_cast<PieceRotation>(45)).empty());
  EXPECT_TRUE(stage.Logged("Structure not defined for piece Cross with rotation 45"));
}

TEST(PieceStructureSolver, FindsTheFewestPiecesInAFixedOrder) {
  struct Case {
    CellList cells;
    std::vector<PiecePlacement> cover;
  };
  // In the last case the lying bar takes the 3 cells left in the top row and the box the 8 below,
  // 11 in all.
  const Case cases[] = {
      {{{9, 4}}, {{Square_1, Rotation_0, {9, 4}}}},
      {{{5, 7}, {6, 7}}, {{Bar_2, Rotation_90, {5, 7}}}},
      {Block({3, 3}, 2, 2), {{Square_2, Rotation_0, {3, 3}}}},
      {{{0, 0}, {2, 0}}, {{Square_1, Rotation_0, {0, 0}}, {Square_1, Rotation_0, {2, 0}}}},
      {Without(Block({0, 0}, 4, 3), {1, 1}), {{U_Small, Rotation_90, {0, 0}}, {L_XXL, Rotation_90, {0, 0}}}},
      {Without(Block({0, 0}, 4, 3), {0, 0}), {{Bar_3, Rotation_90, {1, 0}}, {Box_4x2, Rotation_0, {0, 1}}}},
  };
  for (const Case& one : cases) {
    EXPECT_EQ(PieceStructureSolver::FindMinimumCover(one.cells), one.cover);
  }
}

TEST(PieceStructureSolver, NamesTheShapeOfCells) {
  // The place is the corner of the covered rectangle, (3, 4), and not the cell of the anchor, (4,
  // 4).
  EXPECT_EQ(PieceStructureSolver::FindExactCover({{4, 4}, {3, 4}, {4, 5}}),
            (PiecePlacement{L_Small, Rotation_0, {3, 4}}));
  EXPECT_THROW(PieceStructureSolver::FindExactCover({{0, 0}, {2, 0}}), Engine::InvalidOperationError);
}

TEST(Utilities, DerivesCells) {
  EXPECT_EQ(Utilities::GetExitDerivedStructure(ExitTypes::Top, 3), (CellList{{0, 0}, {1, 0}, {2, 0}}));
  EXPECT_EQ(Utilities::GetExitDerivedStructure(ExitTypes::Right, 2), (CellList{{0, 0}, {0, 1}}));
  EXPECT_TRUE(Utilities::GetExitDerivedStructure(ExitTypes::Left, 0).empty());
  EXPECT_EQ(Utilities::GetInGameObstacleDerivedStructure(2, ObstacleType::top, 3),
            (CellList{{0, 0}, {0, 1}, {1, 0}, {1, 1}}));
  EXPECT_EQ(Utilities::GetObstacleDerivedStructure(ObstacleType::tlEdgeCorner, 3), CellList{Cell{}});
  EXPECT_EQ(Utilities::GetStructureRect(CellList{{-1, 0}, {0, 0}, {0, 1}}), (CellRect{-1, 0, 2, 2}));
  EXPECT_THROW(Utilities::GetStructureRect({}), Engine::KeyNotFoundError);
}

TEST(Utilities, RoundsWithALeaningUpwards) {
  // The results fit adding 0.25 to the magnitude and rounding halves to the even number: 1.25
  // gives 1.5 and so 2, 2.25 gives 2.5 and also 2, -1.3 gives 1.55 and so -2.
  const std::pair<float, int> cases[] = {{0.2f, 0},  {0.25f, 0},  {0.3f, 1},  {1.25f, 2},
                                         {2.25f, 2}, {-1.3f, -2}, {-0.25f, 0}};
  for (auto [value, rounded] : cases) {
    EXPECT_EQ(Utilities::CustomRound(value), rounded) << value;
  }
}

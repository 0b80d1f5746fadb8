/*
 * Pins down how a world point is turned into a board cell and how the grid remembers which element
 * stands where. The small element stub supplies a fixed position and cell offsets, and the tests
 * register it and then read single cells back.
 */
#include <gtest/gtest.h>

#include <climits>
#include <cmath>

#include "puzzle/grid/GridManager.h"
#include "puzzle/grid/GridUtility.h"
#include "puzzle/grid/IElementBase.h"

using namespace RUV::Core::Grid;
using namespace Puzzle;

namespace {

struct Element : IElementBase {
  Element(Cell position, CellList structure) : position(position), structure(std::move(structure)) {}
  const std::vector<Engine::Ref<Engine::PictureRenderer>>& GetMeshRenderers() const override {
    return renderers;
  }
  Cell GridPosition() const override { return position; }
  const CellList& Structure() const override { return structure; }

  Cell position;
  CellList structure;
  std::vector<Engine::Ref<Engine::PictureRenderer>> renderers;
};

}  // namespace

TEST(GridUtility, FindsTheCellOfAWorldPoint) {
  const Engine::Vector3 origin{10, 20, 5};
  // Columns grow with x, rows grow against y, and both round down. The point (12, 17.1) lies 2.9
  // below the origin, so its row is 2, while (9.9, 20.1) gives -1 twice and not 0.
  const std::pair<Engine::Vector3, Cell> cases[] = {
      {{12.5f, 16.5f}, {2, 3}},
      {{12, 17}, {2, 3}},
      {{12, 17.1f}, {2, 2}},
      {{9.9f, 20.1f}, {-1, -1}},
      {GridUtility::GridToWorld({7, -4}, origin), {7, -4}},
      {{INFINITY, NAN}, {INT_MIN, INT_MIN}},
  };
  for (auto [point, cell] : cases) {
    EXPECT_EQ(GridUtility::WorldToGrid(point, origin), cell) << point.x << ", " << point.y;
  }
}

TEST(GridManager, AnElementClearsOnlyWhatItStillOwns) {
  GridManager grid({5, 6});
  Element broken({1, 1}, {{0, 0}, {1, 0}, {2, 0}});
  Element fragment({1, 1}, {{0, 0}});
  grid.RegisterElement(broken, GridObjectType::Piece, nullptr);
  // The fragment takes (1, 1) over from the broken element, so unregistering the broken one
  // afterwards must leave that cell alone and still empty (3, 1).
  grid.RegisterElement(fragment, GridObjectType::Piece, nullptr);
  grid.UnregisterElement(broken);
  EXPECT_EQ(grid.GetCell({1, 1})->Owner.Get(), &fragment);
  EXPECT_EQ(grid.GetCell({1, 1})->PieceType, GridObjectType::Piece);
  EXPECT_EQ(grid.GetCell({3, 1})->PieceType, GridObjectType::None);
}

TEST(GridManager, KeepsWhatReachesOffTheBoardApart) {
  GridManager grid({3, 4});
  // The offsets land on (2, 3), (3, 3) and (2, 4), of which the first alone is on the board.
  Element element({2, 3}, {{0, 0}, {1, 0}, {0, 1}});
  grid.RegisterElement(element, GridObjectType::Crate, nullptr);
  EXPECT_EQ(grid.GetCells().size(), 12u);
  EXPECT_EQ(grid.GetCells()[4].position, (Cell{1, 0}));  // column by column
  EXPECT_EQ(grid.GetCell({2, 3})->PieceType, GridObjectType::Crate);
  for (Cell outside : {Cell{3, 3}, {2, 4}, {-1, 0}, {0, -1}}) {
    EXPECT_EQ(grid.GetCell(outside), nullptr);
  }
}

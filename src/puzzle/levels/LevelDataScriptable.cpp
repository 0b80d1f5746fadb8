/*
 * Turns a level record into a filled grid and counts the pieces that must leave. GetLevelGrid
 * registers the elements list by list and then gives the interior cells that are still free a
 * floor, so the order of the calls decides what counts as floor.
 */
#include "puzzle/levels/LevelDataScriptable.h"

#include <algorithm>

#include "puzzle/Utilities.h"
#include "puzzle/grid/GridManager.h"
#include "puzzle/levels/PieceStructures.h"

namespace Puzzle {

using RUV::Core::Utilities;
using RUV::Core::Grid::GridManager;

int LevelDataScriptable::TotalNumberOfPieces() const {
  // Zero means not counted yet. Once set, the number stays, even if `pieces` changes later.
  if (totalNumberOfPieces == 0) {
    totalNumberOfPieces = GetTotalNumberOfPotentialPieces();
  }
  return totalNumberOfPieces;
}

int LevelDataScriptable::GetTotalNumberOfPotentialPieces() const {
  int total = 0;
  for (const PieceConfiguration& piece : pieces) {
    if (piece.color != ElementColor::BlockedPiece) {
      // A plain piece, one that carries a coloured piece and one that carries a blocker add up to
      // 1 + 2 + 1 = 4.
      total += piece.isCarrying && piece.carryingPieceColor != ElementColor::BlockedPiece ? 2 : 1;
    }
  }
  return total;
}

GridManager LevelDataScriptable::GetLevelGrid() const {
  GridManager grid(gridSize);
  auto place = [&grid](const auto& record, const CellList& cells, GridObjectType type) {
    using Record = std::remove_cvref_t<decltype(record)>;
    // The grid gets its own copy of the record, so later changes to the lists don't reach it.
    grid.RegisterStructure(cells, record.position, type, nullptr, std::make_shared<Record>(record));
  };
  for (const auto& piece : pieces) {
    place(piece, PieceStructures::GetStructure(piece.shape, piece.rotation), GridObjectType::Piece);
  }
  for (const auto& exit : exits) {
    place(exit, Utilities::GetExitDerivedStructure(exit.exitType, exit.length), GridObjectType::Exit);
  }
  for (const auto& wall : obstacles) {
    place(wall, {Cell{}}, GridObjectType::Obstacle);
  }
  for (const auto& gate : inGameObstacles) {
    place(gate, Utilities::GetInGameObstacleDerivedStructure(), GridObjectType::InGameObstacle);
  }
  for (const auto& crate : crates) {
    place(crate, PieceStructures::GetStructure(crate.shape, crate.rotation, false), GridObjectType::Crate);
  }
  // Has to come last: it asks which cells are still None.
  RegisterEmptyCells(grid);
  return grid;
}

void LevelDataScriptable::RegisterEmptyCells(GridManager& gridManager) const {
  // Skips the border ring: 6 columns give x from 1 to 4.
  for (int x = 1; x < gridSize.x - 1; ++x) {
    for (int y = 1; y < gridSize.y - 1; ++y) {
      const Cell cell{x, y};
      const bool isHole = std::find(emptyCellsBlackList.begin(), emptyCellsBlackList.end(), cell) !=
                          emptyCellsBlackList.end();
      if (!isHole && gridManager.GetCell(cell)->PieceType == GridObjectType::None) {
        auto floor = std::make_shared<BaseElementConfiguration>();
        floor->position = cell;
        gridManager.RegisterStructure({Cell{}}, cell, GridObjectType::Empty, nullptr, floor);
      }
    }
  }
}

void LevelDataScriptable::ClearAllData() {
  *this = {};
}

}  // namespace Puzzle

#pragma once

#include <algorithm>
#include <vector>

#include "puzzle/levels/ElementRecords.h"

namespace RUV::Core::Grid {
class GridManager;
}

namespace Puzzle {

// One level. What the library holds is never played itself: the board gets a copy that it may change.
struct LevelDataScriptable {
  Cell gridSize;  // the border ring included
  std::vector<PieceConfiguration> pieces;
  std::vector<ExitConfiguration> exits;
  std::vector<ObstacleConfiguration> obstacles;
  std::vector<InGameObstacleConfiguration> inGameObstacles;
  std::vector<CrateConfiguration> crates;
  mutable int totalNumberOfPieces = 0;  // the stored win target; 0: counted at the first question
  CellList emptyCellsBlackList;  // interior cells that stay outside the field although nothing is there

  int TotalNumberOfPieces() const;
  // How many pieces have to leave, carried ones included. Blockers stay, and so does what they carry.
  int GetTotalNumberOfPotentialPieces() const;
  // What stands on every cell, before any scene object exists.
  RUV::Core::Grid::GridManager GetLevelGrid() const;
  void ClearAllData();
  // All that stands on the board: every list of elements belongs here.
  template <class Act>
  void ForEachElement(Act act) {
    const auto forAll = [&act](auto&... lists) { (std::ranges::for_each(lists, act), ...); };
    forAll(pieces, exits, obstacles, inGameObstacles, crates);
  }

  bool operator==(const LevelDataScriptable&) const = default;

 private:
  void RegisterEmptyCells(RUV::Core::Grid::GridManager& gridManager) const;
};

}  // namespace Puzzle

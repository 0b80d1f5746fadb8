/*
 * Computes with lists of cells. Exits and obstacles get their cells from a type and a length, laid
 * out from (0, 0) to the right or down, and GetStructureCellsInPosition shifts such a list to its
 * place on the board.
 */
#include <algorithm>
#include <cmath>

#include "engine/base/Errors.h"
#include "puzzle/Utilities.h"

namespace RUV::Core {

CellRect Utilities::GetStructureRect(std::span<const Cell> structure) {
  if (structure.empty()) {
    throw Engine::KeyNotFoundError("cell");
  }
  Cell least = structure.front(), greatest = least;
  for (Cell cell : structure) {
    least = {std::min(least.x, cell.x), std::min(least.y, cell.y)};
    greatest = {std::max(greatest.x, cell.x), std::max(greatest.y, cell.y)};
  }
  // Both ends belong to the rectangle, hence the + 1: cells from x = 2 to x = 4 are 3 wide.
  return {least.x, least.y, greatest.x - least.x + 1, greatest.y - least.y + 1};
}

CellList Utilities::GetStructureCellsInPosition(Cell elementPosition, std::span<const Cell> structure) {
  CellList cells(structure.begin(), structure.end());
  for (Cell& cell : cells) {
    cell = cell + elementPosition;
  }
  return cells;
}

// Left and right exits run down a column, top and bottom ones along a row. A length of 0 gives an
// empty list, which GetStructureRect refuses.
CellList Utilities::GetExitDerivedStructure(ExitTypes exitType, int length) {
  CellList cells;
  for (int i = 0; i < length; ++i) {
    if (exitType == ExitTypes::Left || exitType == ExitTypes::Right) {
      cells.push_back({0, i});
    } else if (exitType == ExitTypes::Top || exitType == ExitTypes::Bottom) {
      cells.push_back({i, 0});
    }
  }
  return cells;
}

CellList Utilities::GetObstacleDerivedStructure(ObstacleType obstacleType, int length) {
  switch (obstacleType) {
    case ObstacleType::left:
    case ObstacleType::right:
      return GetExitDerivedStructure(ExitTypes::Left, length);
    case ObstacleType::top:
    case ObstacleType::bottom:
      return GetExitDerivedStructure(ExitTypes::Top, length);
    default:
      return {Cell{}};
  }
}

CellList Utilities::GetInGameObstacleDerivedStructure(int length, ObstacleType obstacleType, float scale) {
  if (obstacleType != ObstacleType::top && obstacleType != ObstacleType::left) {
    throw Engine::OutOfRangeError("obstacleType");
  }
  CellList cells;
  for (int i = 0; i < length; ++i) {
    // The depth is half the scale, rounded up: a scale of 3 lets j be 0 and 1, as both lie below
    // 1.5.
    for (int j = 0; static_cast<float>(j) < scale * 0.5f; ++j) {
      cells.push_back(obstacleType == ObstacleType::top ? Cell{i, j} : Cell{j, i});
    }
  }
  return cells;
}

int Utilities::CustomRound(float value) {
  // 1.25 becomes 1.5 and so 2, 2.25 becomes 2.5 and also 2, and -1.3 ends as -2.
  const int rounded = static_cast<int>(std::nearbyint(std::fabs(value) + 0.25f));
  return value < 0 ? -rounded : rounded;
}

}  // namespace RUV::Core

#include <algorithm>

#include "engine/base/EnumName.h"
#include "engine/base/Errors.h"
#include "puzzle/Utilities.h"
#include "puzzle/grid/GridManager.h"
#include "puzzle/levels/VocabularyNames.h"
#include "puzzle/tiles/ObstacleRuleTile.h"

namespace RUV::Core {

// A wall joins everything that no piece can ever stand on.
bool Utilities::CheckRuleForObstacle(int neighborIntState, const Grid::GridCell* cell, Cell) {
  int state = ObstacleRuleTile::EmptyOrInvalidOrObstacle;
  switch (cell ? cell->PieceType : GridObjectType::None) {
    case GridObjectType::None:
    case GridObjectType::Obstacle:
    case GridObjectType::Exit:
      break;
    case GridObjectType::InGameObstacle:
    case GridObjectType::Piece:
    case GridObjectType::Crate:
    case GridObjectType::Empty:
      state = ObstacleRuleTile::Occupied;
      break;
    default:
      throw Engine::OutOfRangeError("PieceType");
  }
  return neighborIntState == state;
}

// A crate joins its own cells only.
bool Utilities::CheckRuleForCrates(int neighborIntState, const Grid::GridCell* cell, Cell initialPosition) {
  if (cell && std::ranges::count(Engine::EnumValues<GridObjectType>(), cell->PieceType) == 0) {
    throw Engine::OutOfRangeError("PieceType");
  }
  const bool isSameCrate = cell && cell->PieceType == GridObjectType::Crate && cell->OwnerConfiguration &&
                           cell->OwnerConfiguration->position == initialPosition;
  return neighborIntState == (isSameCrate ? ObstacleRuleTile::Crate : ObstacleRuleTile::NotACrate);
}

}  // namespace RUV::Core

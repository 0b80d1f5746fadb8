/*
 * Answers, for walls and crates, whether a neighbouring cell is in the state that a tile rule asks
 * for. Both rules sort the neighbour into one of two states and compare, so any other asked state
 * yields false.
 */
#include <algorithm>

#include "engine/base/EnumName.h"
#include "engine/base/Errors.h"
#include "puzzle/Utilities.h"
#include "puzzle/grid/GridManager.h"
#include "puzzle/levels/VocabularyNames.h"
#include "puzzle/tiles/ObstacleRuleTile.h"

namespace RUV::Core {

namespace {

void RequireKnownType(const Grid::GridCell* cell) {
  static const auto types = Engine::EnumValues<GridObjectType>();
  // A null cell passes, since it stands for a place off the board; a type outside the enumeration
  // throws.
  if (cell && std::ranges::count(types, cell->PieceType) == 0) throw Engine::OutOfRangeError("PieceType");
}

}  // namespace

bool Utilities::IsOffTheField(const Grid::GridCell* cell) {
  return !cell || cell->PieceType == GridObjectType::None || cell->PieceType == GridObjectType::Obstacle ||
         cell->PieceType == GridObjectType::Exit;
}

// A wall joins all that is no part of the field.
bool Utilities::CheckRuleForObstacle(int neighborIntState, const Grid::GridCell* cell, Cell) {
  RequireKnownType(cell);
  return neighborIntState ==
         (IsOffTheField(cell) ? ObstacleRuleTile::EmptyOrInvalidOrObstacle : ObstacleRuleTile::Occupied);
}

// A crate joins its own cells only.
bool Utilities::CheckRuleForCrates(int neighborIntState, const Grid::GridCell* cell, Cell initialPosition) {
  RequireKnownType(cell);
  // Crates are told apart by their owner's position, so two crates side by side do not join.
  const bool isSameCrate = cell && cell->PieceType == GridObjectType::Crate && cell->OwnerConfiguration &&
                           cell->OwnerConfiguration->position == initialPosition;
  return neighborIntState == (isSameCrate ? ObstacleRuleTile::Crate : ObstacleRuleTile::NotACrate);
}

}  // namespace RUV::Core

/*
 * Translates elements of the board into the cells they cover: shape and rotation, or exit type and
 * length, give a structure that is then moved to the element's position. The composer's steps
 * measure and compare everything in these cells.
 */
#pragma once

#include "puzzle/Utilities.h"
#include "puzzle/levels/PieceStructures.h"

namespace LevelTools {

inline constexpr Puzzle::Cell Sides[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};

// Where a piece or a crate stands.
inline Puzzle::CellList CellsOf(const auto& element) {
  return RUV::Core::Utilities::GetStructureCellsInPosition(
      element.position, Puzzle::PieceStructures::GetStructure(element.shape, element.rotation));
}
inline Puzzle::CellList CellsOf(const Puzzle::ExitConfiguration& exit) {
  return RUV::Core::Utilities::GetStructureCellsInPosition(
      exit.position, RUV::Core::Utilities::GetExitDerivedStructure(exit.exitType, exit.length));
}
inline Puzzle::CellRect AreaOf(const Puzzle::PieceConfiguration& piece) {
  return RUV::Core::Utilities::GetStructureRect(CellsOf(piece));
}

}  // namespace LevelTools

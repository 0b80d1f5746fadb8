/*
 * Builds mirrored and recoloured copies of a level. CreateLevelVariant copies the original, has
 * the elements clone themselves with the mirror flags, mirrors the holes and finally permutes the
 * colours. The Invert helpers do the geometry for single cells, exits and pieces, and all of them
 * rest on InvertPosition.
 */
#include "engine/base/Errors.h"
#include "presentation/ListExtensions.h"
#include "puzzle/Utilities.h"
#include "puzzle/levels/PieceStructureSolver.h"
#include "puzzle/levels/PieceStructures.h"

namespace RUV::Core {

void Utilities::CreateLevelVariant(const LevelDataScriptable& original, LevelDataScriptable& clone,
                                   bool invertHorizontal, bool invertVertical, int colorSeed) {
  // The clone's own total survives the assignment, which would otherwise overwrite it with the
  // original's.
  const int target = clone.totalNumberOfPieces;
  clone = original;
  clone.totalNumberOfPieces = target;
  clone.ForEachElement([&](ICloneable auto& element) {
    element = element.Clone(invertHorizontal, invertVertical, clone.gridSize);
  });
  for (Cell& hole : clone.emptyCellsBlackList) {
    hole = InvertPosition(hole, invertHorizontal, invertVertical, clone.gridSize);
  }
  if (colorSeed > 0) {
    RandomizeColorsInLevel(clone, colorSeed);
  }
}

Cell Utilities::InvertPosition(Cell position, bool invertHorizontal, bool invertVertical, Cell gridSize) {
  // The - 1 is there because cells count from 0: in a grid 6 wide, x = 1 goes to 4, and 4 back to
  // 1.
  return {invertHorizontal ? gridSize.x - 1 - position.x : position.x,
          invertVertical ? gridSize.y - 1 - position.y : position.y};
}

ExitTypes Utilities::InvertExitType(ExitTypes exitType, bool invertHorizontal, bool invertVertical) {
  switch (exitType) {
    case ExitTypes::Left:
      return invertHorizontal ? ExitTypes::Right : exitType;
    case ExitTypes::Right:
      return invertHorizontal ? ExitTypes::Left : exitType;
    case ExitTypes::Top:
      return invertVertical ? ExitTypes::Bottom : exitType;
    case ExitTypes::Bottom:
      return invertVertical ? ExitTypes::Top : exitType;
  }
  return exitType;
}

// An exit's anchor is the first of its cells, so the mirrored anchor is the mirror of the last one.
Cell Utilities::InvertExitPosition(ExitTypes newExitType, int length, Cell position, bool invertHorizontal,
                                   bool invertVertical, Cell gridSize) {
  Cell inverted = InvertPosition(position, invertHorizontal, invertVertical, gridSize);
  if (invertHorizontal && (newExitType == ExitTypes::Top || newExitType == ExitTypes::Bottom)) {
    // In a grid 8 wide, a top exit at x = 1 with length 3 covers 1 to 3. Its anchor mirrors to 6,
    // but the mirrored cells are 4 to 6, so 1 - 3 is added to reach 4.
    inverted.x += 1 - length;
  }
  if (invertVertical && (newExitType == ExitTypes::Left || newExitType == ExitTypes::Right)) {
    inverted.y += 1 - length;
  }
  return inverted;
}

PiecePlacement Utilities::InvertShapeRotationAndPosition(PieceShape shape, PieceRotation rotation,
                                                         Cell piecePosition, bool invertHorizontal,
                                                         bool invertVertical, Cell gridSize, bool isPiece) {
  if (!invertHorizontal && !invertVertical) {
    return {shape, rotation, piecePosition};
  }
  CellList cells =
      GetStructureCellsInPosition(piecePosition, PieceStructures::GetStructure(shape, rotation, isPiece));
  for (Cell& cell : cells) {
    cell = InvertPosition(cell, invertHorizontal, invertVertical, gridSize);
  }
  // The mirror image of a shape may be another shape or rotation, so the solver is asked which one
  // covers the mirrored cells.
  PiecePlacement placement = PieceStructureSolver::FindExactCover(cells);
  const CellList found = PieceStructures::GetStructure(placement.Shape, placement.Rotation, isPiece);
  // From the corner of the covered cells back to the anchor, as in MakeFragment.
  placement.Position = placement.Position - GetStructureRect(found).Corner();
  return placement;
}

void Utilities::RandomizeColorsInLevel(LevelDataScriptable& level, int colorSeed) {
  std::vector<Puzzle::ElementColor> colors;
  for (int value = 0; value < static_cast<int>(ElementColor::BlockedPiece); ++value) {
    colors.push_back(static_cast<ElementColor>(value));
  }
  Presentation::ListExtensions::ShuffleWithSeed(colors, colorSeed);
  // Added after the shuffle, so it sits at the index of its own value and blockers stay blockers.
  colors.push_back(ElementColor::BlockedPiece);

  auto swap = [&colors](ElementColor& color) {
    const auto index = static_cast<std::size_t>(color);
    if (index >= colors.size()) {
      throw Engine::OutOfRangeError("pieceColor", "Color not found in base colors.");
    }
    // The old colour is the index and the entry is the new one: if the shuffled list begins with
    // 2, colour 0 becomes 2. Pieces, exits and gates share the one list, so those that matched
    // before still match.
    color = colors[index];
  };
  for (auto& piece : level.pieces) {
    swap(piece.color);
    swap(piece.scissorColor);
    swap(piece.carryingPieceColor);
    for (auto& screw : piece.ropes)
      swap(screw.color);
  }
  for (auto& exit : level.exits) {
    for (auto& color : exit.colorsList)
      swap(color);
  }
  for (auto& gate : level.inGameObstacles)
    swap(gate.color);
}

}  // namespace RUV::Core

/*
 * Reads a colour from the current set; an index outside the sets throws.
 */
#include "puzzle/themes/VnqPiecesPalette.h"

#include "puzzle/themes/ColorField.h"

namespace Puzzle {

Engine::Color VnqPiecesPalette::GetColor(ElementColor color) const {
  const GameColorCode& colors = gameColorCodes.at(static_cast<std::size_t>(_currentPaletteIndex));
  // Comes first because FieldOf has no field for blockers, which would turn white.
  if (color == ElementColor::BlockedPiece) {
    return colors.blockedPiece;
  }
  const Engine::Color* found = FieldOf(colors, color);
  return found ? *found : Engine::Color{1, 1, 1, 1};
}

}  // namespace Puzzle

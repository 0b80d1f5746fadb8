#pragma once

#include "Dice.h"
#include "Recipe.h"
#include "puzzle/levels/ElementRecords.h"

namespace LevelTools {

// How often each form of a piece is drawn.
class Shapes {
 public:
  static Puzzle::PieceShape Any(Dice& dice, Face face);
  // Of any shape, turned any way, anchored anywhere inside the rim.
  static Puzzle::PieceConfiguration AnyPiece(Dice& dice, Face face, Puzzle::Cell gridSize);
};

}  // namespace LevelTools

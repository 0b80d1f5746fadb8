#pragma once

#include "Dice.h"
#include "puzzle/levels/ElementRecords.h"

namespace LevelTools {

// How often each form of a piece is drawn.
class Shapes {
 public:
  static Puzzle::PieceShape Any(Dice& dice);
};

}  // namespace LevelTools

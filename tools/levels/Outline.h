#pragma once

#include "Dice.h"
#include "puzzle/levels/Cell.h"

namespace LevelTools {

enum class Symmetry { None, LeftRight, TopBottom, Turned };

Puzzle::Cell Mirror(Puzzle::Cell cell, Puzzle::Cell size, Symmetry symmetry);

// The wall cells inside the ring that give a tray its form.
class Outline {
 public:
  static Puzzle::CellList Draw(Puzzle::Cell size, Symmetry symmetry, Dice& dice);
};

}  // namespace LevelTools

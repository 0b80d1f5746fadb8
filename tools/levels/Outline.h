#pragma once

#include "Dice.h"
#include "puzzle/levels/LevelDataScriptable.h"

namespace LevelTools {

enum class Symmetry { None, LeftRight, TopBottom, Turned };

Puzzle::Cell Mirror(Puzzle::Cell cell, Puzzle::Cell size, Symmetry symmetry);

// The wall cells inside the ring that give a tray its form.
class Outline {
 public:
  static Puzzle::CellList Draw(Puzzle::Cell size, Symmetry symmetry, Dice& dice);
  // From an exit's own cells to the floor before it.
  static Puzzle::Cell StepInside(Puzzle::ExitTypes side);
  // Puts walls on the ring, wherever no exit is.
  static void Close(Puzzle::LevelDataScriptable& level);
};

}  // namespace LevelTools

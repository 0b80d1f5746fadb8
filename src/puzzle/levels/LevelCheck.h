#pragma once

#include <string>

#include "puzzle/levels/LevelDataScriptable.h"

namespace Puzzle {

// Tells whether a board can be built from a record and be won at all; levels from outside pass here first.
class LevelCheck {
 public:
  static constexpr int LargestSide = 20;  // cells that a finger can still hit, on a board that is soon built

  // What is wrong, in words; empty for a sound level.
  static std::string FindFault(const LevelDataScriptable& level);
  // FormatError with the fault.
  static void Require(const LevelDataScriptable& level);
};

}  // namespace Puzzle

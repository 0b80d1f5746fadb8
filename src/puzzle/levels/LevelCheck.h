#pragma once

#include <string>

#include "puzzle/levels/LevelDataScriptable.h"

namespace Puzzle {

// Tells whether a board can be built from a record and be won at all; levels from outside pass here first.
class LevelCheck {
 public:
  static constexpr int LargestSide = 64;

  // What is wrong, in words; empty for a sound level.
  static std::string FindFault(const LevelDataScriptable& level);
  // FormatError with the fault.
  static void Require(const LevelDataScriptable& level);
};

}  // namespace Puzzle

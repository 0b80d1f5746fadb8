#pragma once

#include <map>
#include <string>
#include <vector>

#include "puzzle/levels/LevelDataScriptable.h"

// How the built-in levels are won.
namespace Solutions {

struct Drag {
  Puzzle::Cell from;  // where the piece's anchor stands
  std::string steps;  // U, D, L, R
};
using Solution = std::vector<Drag>;

std::map<int, Solution> Read();  // by level, from 1
Puzzle::Cell StepOf(char letter);
Solution Mirrored(Solution solution, bool horizontally, bool vertically, Puzzle::Cell gridSize);
// For a built-in level, however it is mirrored and coloured. Throws for any other.
Solution Find(const Puzzle::LevelDataScriptable& level);

}  // namespace Solutions

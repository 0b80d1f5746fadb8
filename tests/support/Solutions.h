#pragma once

#include <map>
#include <string>
#include <vector>

#include "puzzle/LevelController.h"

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
// The same for the level on a board, which the lightning may have struck. Where the order of the pieces
// matters it is then the solver's way; elsewhere the struck piece's drags are still in it, to be left out.
Solution Find(const RUV::Core::LevelController& board);
// A way to get stuck there, of a player who doesn't think ahead. Empty when several such games find none.
Solution FindDeadEnd(const RUV::Core::LevelController& board, unsigned game);

}  // namespace Solutions

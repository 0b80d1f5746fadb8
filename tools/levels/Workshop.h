#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Grade.h"
#include "Recipe.h"
#include "puzzle/levels/LevelsLibrary.h"

namespace LevelTools {

// A level that can be won, with the proof.
struct Draft {
  Puzzle::LevelInProgression entry;
  Grade grade;
  std::string solution;
  double distance = 0;  // from what the recipe asks for
};

// Composes boards and changes them bit by bit until they come close to a recipe.
class Workshop {
 public:
  // The best ones, best first. The same seed gives the same boards.
  static std::vector<Draft> Make(const Recipe& recipe, std::uint64_t seed);
  // None for a level that the solver can't win.
  static std::optional<Draft> Judge(const Puzzle::LevelDataScriptable& level, int hardness);

  static int Duration(const Grade& grade, int hardness);
  static bool LookAlike(const Puzzle::LevelDataScriptable& one, const Puzzle::LevelDataScriptable& other);
};

}  // namespace LevelTools

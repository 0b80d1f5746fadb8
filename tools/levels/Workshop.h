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
  std::vector<Mechanic> needless;  // nobody would miss them
  std::string solution;
  double distance = 0;  // from what the recipe asks for
};

// Composes boards and changes them bit by bit until they come close to a recipe.
class Workshop {
 public:
  // The best ones, best first. The same seed gives the same boards.
  static std::vector<Draft> Make(const Recipe& recipe, std::uint64_t seed);
  // For boards that are made, and for those that stand: these are judged by games that had no say in making
  // them.
  static constexpr Effort Choosing{.solutions = 48, .games = 200, .firstGame = 1'000, .patience = 20'000};
  static constexpr Effort Grading{.solutions = 48, .games = 1'000, .firstGame = 2'000, .patience = 1'000'000};
  // None for a level that the solver can't win.
  static std::optional<Draft> Judge(const Puzzle::LevelDataScriptable& level, int hardness,
                                    const Effort& effort = Grading);

  // Whether a level that doesn't warn of it lets a careless player lose too many games, or shows too late
  // that one is lost.
  static bool IsTrap(const Grade& grade, int hardness);
  static int Duration(const Grade& grade, int hardness);
  static bool LookAlike(const Puzzle::LevelDataScriptable& one, const Puzzle::LevelDataScriptable& other);
};

}  // namespace LevelTools

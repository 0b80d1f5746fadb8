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
  int wins = 0;                    // percent of the games of a player who thinks as far as most people do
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
  static constexpr Effort Choosing{
      .solutions = 48, .games = 200, .tries = 60, .firstGame = 1'000, .patience = 20'000};
  static constexpr Effort Grading{
      .solutions = 48, .games = 1'000, .tries = 100, .firstGame = 2'000, .patience = 1'000'000};
  // None for a level that the solver can't win. One without a duration gets the one that suits it.
  static std::optional<Draft> Judge(const Puzzle::LevelInProgression& entry, const Effort& effort = Grading);

  // Whether a level that doesn't warn of it lets a careless player lose too many games, or shows too late
  // that one is lost.
  static bool IsTrap(const Grade& grade, int hardness);
  // Whether most people lose again and again where nothing warns them, or nearly always where a badge does.
  static bool IsWall(int wins, int hardness);
  // Whether nobody ever loses a level that warns of itself. The first ones warn of a thought more, no loss.
  static bool IsFalseAlarm(int number, int wins, int hardness);
  // Whether the events' tokens find too few pieces that can carry one, so that a won level brings next to
  // nothing.
  static bool LacksRoom(int number, const Puzzle::LevelDataScriptable& level);
  static int Duration(const Grade& grade, int hardness);
  static bool LookAlike(const Puzzle::LevelDataScriptable& one, const Puzzle::LevelDataScriptable& other);
};

}  // namespace LevelTools

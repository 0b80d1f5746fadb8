#pragma once

#include <random>

#include "puzzle/solver/Solver.h"

namespace LevelTools {

using namespace Puzzle::Solving;

// Somebody who thinks as far as most people do: pulls out what can leave, sees what one drag would free, else
// clears the way of the piece with the fewest others before it.
class Player {
 public:
  explicit Player(const Field& field) : _field(field), _solver(field, OneDragAhead) {}

  // Percent of the games that are won in time. Each number plays differently.
  int Wins(int seconds, int games, unsigned firstGame) const;
  // How long it takes who knows the way, but looks at the board before each drag and moves slowly.
  static int SlowSeconds(const Field& field, const Moves& solution);

 private:
  static constexpr int OneDragAhead = 0;  // the solver's patience
  static constexpr int SecondsPerDrag = 2;

  struct Game {
    State state;
    std::minstd_rand dice;
    int last = -1;  // the piece that was moved last: nobody takes a drag back at once
  };

  bool IsWon(unsigned number, int drags) const;
  Moves Think(Game& game) const;
  Moves ClearAWay(Game& game) const;
  std::vector<int> InTheWay(Game& game, int block) const;
  Moves Drags(const Game& game, int block) const;
  // The same board with the piece lifted, and put down again.
  void Lift(State& state, int block) const;
  void PutDown(State& state, int block) const;

  const Field& _field;
  Solver _solver;
};

}  // namespace LevelTools

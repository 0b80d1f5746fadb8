#pragma once

#include <optional>
#include <string>
#include <vector>

#include "puzzle/solver/Field.h"

namespace Puzzle::Solving {

using Moves = std::vector<Move>;

// Looks for a short way to win a level.
class Solver {
 public:
  explicit Solver(const Field& field, int patience = 20'000, int games = 12)
      : _field(field), _patience(patience), _games(games) {}

  // The shortest way of several games. None when there is no way, or none within the solver's patience
  // (boards looked at between two departures).
  std::optional<Moves> Solve() const;
  // The same without a search over all orders when every one of the games ends stuck.
  std::optional<Moves> SolveQuickly() const;

  // One impatient game, quick enough for a running level. Each number plays differently, also in making room.
  static std::optional<Moves> Glance(const Field& field, unsigned game);
  // Pulls out whatever can leave, in any order, and makes room only when nothing can. None when that ends
  // stuck.
  std::optional<Moves> PlayCarelessly(unsigned game) const;

  // The pieces that can leave with one drag.
  std::vector<Move> Departures(const State& state) const;

  // Percent of the movable pieces of which some drag lets a piece leave.
  int Luck(const State& state) const;

  // The fewest drags until some piece leaves.
  std::optional<Moves> Advance(const State& state) const;

 private:
  std::optional<Moves> SearchAllOrders(const State& start) const;
  std::vector<Move> Shifts(const State& state, int except) const;
  void DropNeedless(const State& start, Moves& moves) const;
  bool IsSolution(const State& start, const Moves& moves) const;

  const Field& _field;
  int _patience, _games;
  unsigned _firstShift = 0;  // which of the drags that make room is tried first
};

// A solution in words: each drag is the position of the piece, then its steps as letters.
class SolutionText {
 public:
  static std::string Write(const Field& field, const Moves& moves);
};

}  // namespace Puzzle::Solving

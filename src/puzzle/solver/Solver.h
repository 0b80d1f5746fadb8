#pragma once

#include <optional>
#include <string>
#include <vector>

#include "puzzle/solver/Field.h"

namespace Puzzle::Solving {

using Moves = std::vector<Move>;

struct CarelessGame {
  enum class End { Won, Stuck, GivenUp };  // the solver gives up where a player may still find a way

  End end = End::Won;
  Moves moves;
  State last;
};

// Looks for a short way to win a level.
class Solver {
 public:
  // The first shift says which of the drags that make room is tried first.
  explicit Solver(const Field& field, int patience = 20'000, int games = 12, unsigned firstShift = 0)
      : _field(field), _patience(patience), _games(games), _firstShift(firstShift) {}

  // The shortest way of several games. None when there is no way, or none within the solver's patience
  // (boards looked at between two departures).
  std::optional<Moves> Solve() const;
  // The same without a search over all orders when every one of the games ends stuck.
  std::optional<Moves> SolveQuickly() const;

  // One impatient game, quick enough for a running level. Each number plays differently, also in making room.
  static std::optional<Moves> Glance(const Field& field, unsigned game);
  // Pulls out whatever can leave, in any order, and makes room only when nothing can.
  CarelessGame PlayCarelessly(unsigned game) const;

  // The pieces that can leave with one drag.
  std::vector<Move> Departures(const State& state) const;

  // Percent of the movable pieces of which some drag lets a piece leave.
  int Luck(const State& state) const;

  // The fewest drags until some piece leaves. None within the solver's patience, and no drags at all when no
  // piece will ever leave.
  std::optional<Moves> Advance(const State& state) const;

 private:
  std::optional<Moves> SearchAllOrders(const State& start) const;
  std::vector<Move> Shifts(const State& state, int except) const;
  void DropNeedless(const State& start, Moves& moves) const;
  bool IsSolution(const State& start, const Moves& moves) const;

  const Field& _field;
  int _patience, _games;
  unsigned _firstShift;
};

// A solution in words: each drag is the position of the piece, then its steps as letters.
class SolutionText {
 public:
  static std::string Write(const Field& field, const Moves& moves);
};

}  // namespace Puzzle::Solving

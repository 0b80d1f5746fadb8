#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Field.h"

namespace LevelTools {

using Moves = std::vector<Move>;

// Looks for a short way to win a level.
class Solver {
 public:
  explicit Solver(const Field& field, int patience = 20'000) : _field(field), _patience(patience) {}

  // None when there is no way, or none within the solver's patience (boards looked at between two
  // departures).
  std::optional<Moves> Solve() const { return SolveFrom(_field.Start()); }
  std::optional<Moves> SolveFrom(const State& state) const;

  // The pieces that can leave with one drag.
  std::vector<Move> Departures(const State& state) const;

  // The fewest drags until some piece leaves.
  std::optional<Moves> Advance(const State& state) const;

 private:
  std::optional<Moves> SearchAllOrders(const State& start) const;
  std::vector<Move> Shifts(const State& state, int except) const;
  void DropNeedless(const State& start, Moves& moves) const;
  bool IsSolution(const State& start, const Moves& moves) const;

  const Field& _field;
  int _patience;
};

// How hard a level is, as a player feels it.
struct Grade {
  int moves = 0;      // drags of the solution
  int shifts = 0;     // those that only make room
  int waiting = 0;    // pieces that can't leave at first
  int rounds = 0;     // how often a new group of pieces becomes free
  double choice = 0;  // pieces that could leave, on average, before each departure
  int deadEnds = 0;   // percent of the careless games that end stuck
  double score = 0;

  static Grade Of(const Field& field, const Moves& solution, int games = 16);
};

// A solution in words: each drag is the position of the piece, then its steps as letters.
class SolutionText {
 public:
  static std::string Write(const Field& field, const Moves& moves);
};

}  // namespace LevelTools

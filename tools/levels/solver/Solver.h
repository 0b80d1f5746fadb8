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
  explicit Solver(const Field& field, int patience = 20'000, int games = 12)
      : _field(field), _patience(patience), _games(games) {}

  // The shortest way of several games. None when there is no way, or none within the solver's patience
  // (boards looked at between two departures).
  std::optional<Moves> Solve() const;
  // The same without a search over all orders when every one of the games ends stuck.
  std::optional<Moves> SolveQuickly() const;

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
};

// How hard a level is, as a player feels it.
struct Grade {
  int moves = 0;      // drags of the solution
  int shifts = 0;     // those that only make room
  int ahead = 0;      // the most of them in a row
  int stops = 0;      // how often nothing can leave until room is made
  int waiting = 0;    // pieces that can't leave at first
  int luck = 0;       // percent of the pieces that would do when room has to be made
  int atExit = 0;     // pieces that stand in their open exit at first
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

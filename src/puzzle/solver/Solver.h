#pragma once

#include <optional>
#include <random>
#include <string>
#include <vector>

#include "puzzle/solver/Field.h"

namespace Puzzle::Solving {

using Moves = std::vector<Move>;

// How somebody plays who doesn't think ahead: the hasty one pulls out whatever can leave and makes room only
// when nothing can, the choosy one also makes room for any piece that takes its fancy.
enum class Habit { Hasty, Choosy };

struct CarelessGame {
  enum class End { Won, Stuck, GivenUp };  // the solver gives up where a player may still find a way

  End end = End::Won;
  Moves moves;
  State last;
};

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

  // One impatient game, quick enough for a running level. Each number plays differently.
  static std::optional<Moves> Glance(const Field& field, unsigned game);
  // Picks evenly among the pieces that can leave, or for which one drag makes room.
  CarelessGame PlayCarelessly(unsigned game, Habit habit = Habit::Hasty) const;

  // Whether some order of departures ends on a board that can't be won and doesn't say that there are no more
  // moves, because pieces that are held back wall the others in.
  bool CanEndSilently() const;

  // The fewest drags after which a piece leaves, for each piece that the habit has in view; where one drag
  // frees none, for the first one found. None within the solver's patience, and no ways at all when no piece
  // will ever leave.
  std::optional<std::vector<Moves>> WaysOut(const State& state, Habit habit, std::minstd_rand& dice) const;
  // The pieces that can leave with one drag.
  std::vector<Move> Departures(const State& state) const;

  // Percent of the movable pieces of which some drag lets a piece leave.
  int Luck(const State& state) const;

 private:
  std::optional<Moves> SearchAllOrders(const State& start) const;
  const Block& BlockOf(const Move& move) const {
    return _field.Blocks()[static_cast<std::size_t>(move.block)];
  }
  struct Hindered {
    int block;
    CellSet cells;  // that may have to be cleared for it
  };
  std::vector<Hindered> FindHindered(const State& state) const;
  // The departures that a drag makes possible. Their pieces are no longer hindered.
  Moves Free(const State& state, const Move& shift, std::vector<Hindered>& hindered) const;
  std::vector<Move> Shifts(const State& state, int except) const;
  void DropNeedless(const State& start, Moves& moves) const;
  bool IsSolution(const State& start, const Moves& moves) const;

  const Field& _field;
  int _patience, _games;
};

// A solution in words: each drag is the position of the piece, then its steps as letters.
class SolutionText {
 public:
  static std::string Write(const Field& field, const Moves& moves);
};

}  // namespace Puzzle::Solving

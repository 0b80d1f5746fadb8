/*
 * Plays a solution from the start and counts what makes it hard, then plays the board again by
 * departures alone and lastly lets two kinds of careless players at it. The figures are read from
 * the state before a move is applied, so the order inside the loops matters. The score at the end
 * is a weighted sum of them.
 */
#include "Grade.h"

#include <algorithm>

#include "Player.h"

namespace LevelTools {
namespace {

// Nobody is two kinds of player at once: the kind that loses more counts.
void CountDeadEnds(Grade& grade, const Field& field, Habit habit, const Effort& effort) {
  const Solver player(field, effort.patience);
  int stuck = 0, late = 0;
  for (int i = 0; i < effort.games; ++i) {
    const CarelessGame played = player.PlayCarelessly(effort.firstGame + static_cast<unsigned>(i), habit);
    const bool isStuck = played.end == CarelessGame::End::Stuck;
    const auto out = std::ranges::count_if(played.moves, [](const Move& move) { return move.exit >= 0; });
    stuck += isStuck;
    late += isStuck && out > 10;
    grade.silentEnds += isStuck && !field.IsBlocked(played.last);
    grade.unclear += played.end == CarelessGame::End::GivenUp;
  }
  // Called once for each habit, so the larger percentage stays, while silentEnds and unclear add
  // up over both. One stuck game of four gives 25; the caller makes sure that there are games to
  // divide by.
  grade.deadEnds = std::max(grade.deadEnds, 100 * stuck / effort.games);
  grade.lateEnds = std::max(grade.lateEnds, 100 * late / effort.games);
}

}  // namespace

Grade Grade::Of(const Field& field, const Moves& solution, const Effort& effort) {
  Grade grade;
  const Solver solver(field);
  State state = field.Start();
  grade.moves = static_cast<int>(solution.size());
  grade.slowSeconds = Player::SlowSeconds(field, solution);
  const Moves first = solver.Departures(state);
  grade.waiting = state.left - static_cast<int>(first.size());
  grade.atExit = static_cast<int>(std::ranges::count_if(first, [&](const Move& move) {
    return move.corner == state.corners[static_cast<std::size_t>(move.block)];
  }));
  int departures = 0, options = 0, inRow = 0;
  for (const Move& move : solution) {
    if (move.exit < 0) {
      if (inRow == 0) {
        ++grade.stops;
        grade.luck += solver.Luck(state);
      }
      ++grade.shifts;
      grade.ahead = std::max(grade.ahead, ++inRow);
      // Counts when a row reaches three, so a row of five still adds one knot.
      grade.knots += inRow == 3;
    } else {
      ++departures;
      inRow = 0;
      options += static_cast<int>(solver.Departures(state).size());
    }
    field.Apply(state, move);
  }
  grade.luck /= std::max(1, grade.stops);
  grade.choice = departures ? static_cast<double>(options) / departures : 0;

  state = field.Start();
  for (auto leaving = solver.Departures(state); !leaving.empty(); leaving = solver.Departures(state)) {
    ++grade.rounds;
    for (const Move& move : leaving) {
      // Looked up again, because pieces of the same round that left earlier have changed the
      // board. Pieces freed on the way wait for the next round.
      if (const auto again = field.FindDeparture(state, move.block)) field.Apply(state, *again);
    }
  }
  if (field.OrderMatters() && effort.games > 0) {
    CountDeadEnds(grade, field, Habit::Hasty, effort);
    CountDeadEnds(grade, field, Habit::Choosy, effort);
  }
  // With 10 departures, 6 waiting, 4 shifts in 2 stops, 3 rounds, a choice of 2 and 25 percent
  // dead ends: 4 + 1.8 + 8 + 3 + 1.2 + 2.5 + 2.5 = 23.
  grade.score = 0.4 * departures + 0.3 * grade.waiting + 2 * grade.shifts +
                1.5 * (grade.shifts - grade.stops) + 0.4 * grade.rounds +
                0.5 * departures / std::max(grade.choice, 1.0) + 0.1 * grade.deadEnds;
  return grade;
}

}  // namespace LevelTools

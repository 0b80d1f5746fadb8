#include "Grade.h"

#include <algorithm>

namespace LevelTools {

Grade Grade::Of(const Field& field, const Moves& solution, int games, int patience) {
  Grade grade;
  const Solver solver(field);
  State state = field.Start();
  grade.moves = static_cast<int>(solution.size());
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
      Move again;
      if (field.FindDeparture(state, move.block, again)) field.Apply(state, again);
    }
  }
  if (field.OrderMatters() && games > 0) {
    int stuck = 0;
    for (unsigned game = 0; game < static_cast<unsigned>(games); ++game) {
      const CarelessGame played = Solver(field, patience, 1, game * 37).PlayCarelessly(game);
      const bool isStuck = played.end == CarelessGame::End::Stuck;
      stuck += isStuck;
      grade.silentEnds += isStuck && !field.IsBlocked(played.last);
      grade.unclear += played.end == CarelessGame::End::GivenUp;
    }
    grade.deadEnds = 100 * stuck / games;
  }
  grade.score = 0.4 * departures + 0.3 * grade.waiting + 2 * grade.shifts +
                1.5 * (grade.shifts - grade.stops) + 0.4 * grade.rounds +
                0.5 * departures / std::max(grade.choice, 1.0) + 0.1 * grade.deadEnds;
  return grade;
}

}  // namespace LevelTools

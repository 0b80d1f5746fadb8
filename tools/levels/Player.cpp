/*
 * Plays whole games with a limited number of drags to see how often they are won. IsWon asks Think
 * for the next moves until the board is empty or the drags run out; Think asks the solver first
 * and turns to ClearAWay when that gives no answer. State, dice and the last moved piece travel in
 * Game, so a game depends on its number alone.
 */
#include "Player.h"

#include <algorithm>
#include <cmath>

namespace LevelTools {

// Time is counted in whole drags of two seconds: 61 seconds allow 30. There must be at least one
// game, or the percentage divides by zero.
int Player::Wins(int seconds, int games, unsigned firstGame) const {
  int won = 0;
  for (int game = 0; game < games; ++game)
    won += IsWon(firstGame + static_cast<unsigned>(game), seconds / SecondsPerDrag);
  return 100 * won / games;
}

int Player::SlowSeconds(const Field& field, const Moves& solution) {
  constexpr double Look = 3, Cell = 0.7;
  double seconds = 0;
  State state = field.Start();
  for (const Move& move : solution) {
    // Four steps take 3 + 4 * 0.7 = 5.8 seconds. The steps depend on where the pieces stand, so
    // each move is applied before the next is timed.
    seconds += Look + Cell * static_cast<double>(field.Steps(state, move).value().size());
    field.Apply(state, move);
  }
  return static_cast<int>(std::ceil(seconds));
}

bool Player::IsWon(unsigned number, int drags) const {
  Game game{.state = _field.Start(), .dice = std::minstd_rand(number * 2654435761u + 1)};
  while (game.state.left > 0) {
    const Moves next = Think(game);
    drags -= static_cast<int>(next.size());
    // A plan is paid for as a whole: three drags with two left lose the game, three with three
    // left don't.
    if (next.empty() || drags < 0) return false;
    for (const Move& move : next)
      _field.Apply(game.state, move);
    game.last = next.back().block;
  }
  return true;
}

// No moves when no piece will ever leave.
Moves Player::Think(Game& game) const {
  // Two kinds of nothing: without a value the player clears a way, while an empty list ends the
  // game as lost.
  const auto ways = _solver.WaysOut(game.state, Habit::Hasty, game.dice);
  if (!ways) return ClearAWay(game);
  return ways->empty() ? Moves() : (*ways)[game.dice() % ways->size()];
}

Moves Player::ClearAWay(Game& game) const {
  int wanted = -1;
  std::vector<int> before;
  Moves leaving = _solver.Departures(_field.Cleared(game.state));
  std::ranges::shuffle(leaving, game.dice);
  for (const Move& move : leaving) {
    auto others = InTheWay(game, move.block);
    // Only fewer pieces in the way replace the choice, so among equals the shuffle decides.
    if (wanted >= 0 && others.size() >= before.size()) continue;
    wanted = move.block;
    before = std::move(others);
  }

  // Here the pieces in the way are lifted. A drag of one of them helps if the wanted piece can
  // still leave once that one is put down at its new corner; drags of other pieces only serve when
  // none helps.
  State open = game.state;
  for (int block : before)
    Lift(open, block);
  Moves helpful, any;
  for (int block = 0; block < static_cast<int>(_field.Blocks().size()); ++block) {
    const bool isBefore = std::ranges::find(before, block) != before.end();
    for (const Move& drag : Drags(game, block)) {
      any.push_back(drag);
      if (!isBefore) continue;
      State next = open;
      next.corners[static_cast<std::size_t>(block)] = static_cast<std::uint8_t>(drag.corner);
      PutDown(next, block);
      if (_field.FindDeparture(next, wanted)) helpful.push_back(drag);
    }
  }
  const Moves& choice = helpful.empty() ? any : helpful;
  return choice.empty() ? Moves() : Moves{choice[game.dice() % choice.size()]};
}

// Pieces without which the block could leave; each of the others may stay.
std::vector<int> Player::InTheWay(Game& game, int block) const {
  std::vector<int> others;
  for (int other = 0; other < static_cast<int>(_field.Blocks().size()); ++other) {
    if (other != block && _field.CanMove(game.state, other)) others.push_back(other);
  }
  std::ranges::shuffle(others, game.dice);
  State open = _field.Cleared(game.state);
  // Puts the pieces back one at a time on the cleared board. One that shuts the block in is lifted
  // again and stays in the list, so each is judged together with those put down before it, and the
  // order can change the answer.
  std::erase_if(others, [&](int other) {
    PutDown(open, other);
    if (_field.FindDeparture(open, block)) return true;
    Lift(open, other);
    return false;
  });
  return others;
}

Moves Player::Drags(const Game& game, int block) const {
  Moves drags;
  if (block == game.last || !_field.CanMove(game.state, block)) return drags;
  CellSet corners = _field.Reach(game.state, block);
  // Bit n stands for corner n: binary 1010 gives corners 1 and 3.
  for (int corner = 0; corners != 0; ++corner, corners >>= 1) {
    if (corners & 1) drags.push_back({block, corner});
  }
  return drags;
}

void Player::Lift(State& state, int block) const {
  const auto i = static_cast<std::size_t>(block);
  state.taken &= ~(_field.Blocks()[i].shape << state.corners[i]);
}

void Player::PutDown(State& state, int block) const {
  const auto i = static_cast<std::size_t>(block);
  state.taken |= _field.Blocks()[i].shape << state.corners[i];
}

}  // namespace LevelTools

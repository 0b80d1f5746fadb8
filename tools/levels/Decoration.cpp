/*
 * Finds the mechanics that make no real difference to a level. Each one is stripped from a copy,
 * and the solver then compares both boards. A mechanic is reported when careless games hardly meet
 * a moment with more to do on the plain board and that board isn't clearly easier either. The
 * cheap checks come first, so that solving and grading is done only where they leave the question
 * open.
 */
#include "Decoration.h"

#include <algorithm>
#include <utility>

#include "puzzle/solver/Solver.h"

namespace LevelTools {

using namespace Puzzle;
using namespace Puzzle::Solving;

namespace {

// Sets a field to its plain value everywhere; true when that changes something.
template <class Elements, class Value>
bool Clear(Elements& elements, Value field, const auto& plain) {
  bool isChanged = false;
  for (auto& element : elements) {
    // The compound assignment doesn't short-circuit, so the remaining elements are still reset
    // after the first change.
    isChanged |= std::exchange(element.*field, plain) != plain;
  }
  return isChanged;
}

constexpr int Patience = 3'000;

// How much there is to do: a piece that can leave counts twice, one that can do so after one more drag once.
std::size_t Offer(const Field& field, const State& state) {
  // A new generator with its default seed each time makes the offers of two boards comparable and
  // the result repeatable.
  std::minstd_rand dice;
  std::size_t offer = 0;
  for (const Moves& way :
       Solver(field, Patience).WaysOut(state, Habit::Choosy, dice).value_or(std::vector<Moves>()))
    offer += 3 - std::min<std::size_t>(way.size(), 3);
  return offer;
}

// Whether there is a moment in the game in which the plain board would have more to offer. It may lack
// blockers.
bool IsFelt(const Field& field, const Field& plain, const Moves& game) {
  const bool hasAllPieces = plain.Blocks().size() == field.Blocks().size();
  const auto isGone = [&](const Block& block) {
    return !hasAllPieces && block.color == ElementColor::BlockedPiece;
  };
  State state = field.Start(), plainState = plain.Start();
  bool isNews = true;
  for (Move move : game) {
    if (isNews && Offer(plain, plainState) > Offer(field, state)) return true;
    field.Apply(state, move);
    // Offers are compared only at the start and after a move through an exit, which spares two
    // searches for each drag in between.
    isNews = move.exit >= 0;
    const auto block = field.Blocks().begin() + move.block;
    // A removed blocker has no counterpart on the plain board, so its moves are played on the real
    // one only.
    if (isGone(*block)) continue;
    // Blocks behind a removed blocker move up in the plain board's list: with one blocker before
    // it, block 5 becomes block 4.
    move.block -= static_cast<int>(std::count_if(field.Blocks().begin(), block, isGone));
    plain.Apply(plainState, move);
  }
  return false;
}

bool IsFelt(const Field& field, const Field& plain) {
  constexpr unsigned Games = 12;
  int felt = 0;
  // The seeds are fixed, so a level gets the same verdict each time. A single game out of twelve
  // isn't enough, and the second that feels the mechanic ends the loop.
  for (unsigned game = 0; game < Games && felt < 2; ++game)
    felt += IsFelt(field, plain, Solver(field, Patience).PlayCarelessly(game).moves);
  return felt >= 2;
}

bool IsEasier(const Field& plain, const Grade& grade, const Effort& effort) {
  constexpr double Clearly = 1.5;
  const auto moves = Solver(plain, effort.patience, effort.solutions).SolveQuickly();
  // A plain board that isn't solved within the effort counts as not easier. Otherwise its score
  // must be lower by more than 1.5.
  return moves && Grade::Of(plain, *moves, effort).score < grade.score - Clearly;
}

}  // namespace

// Changes the level in place and tells whether the mechanic was there at all. Only the obstacle
// goes: keys and scissors stay on their pieces.
bool Decoration::Strip(LevelDataScriptable& level, Mechanic mechanic) {
  using Piece = PieceConfiguration;
  using Exit = ExitConfiguration;
  level.totalNumberOfPieces = 0;
  switch (mechanic) {
    case Mechanic::Axis:
      return Clear(level.pieces, &Piece::movementConstraint, MovementConstraint::None);
    case Mechanic::Stars:
      return Clear(level.pieces, &Piece::hasStar, false);
    case Mechanic::Ice:
      return Clear(level.pieces, &Piece::iceCount, 0);
    case Mechanic::Locks:
      return Clear(level.pieces, &Piece::lockCount, 0);
    case Mechanic::Screws:
      return Clear(level.pieces, &Piece::ropes, std::vector<PieceScrewModel>());
    case Mechanic::MetalGates:
      return Clear(level.exits, &Exit::exitHasBlockingLoop, false);
    case Mechanic::ExitIce:
      return Clear(level.exits, &Exit::iceCount, 0);
    case Mechanic::ExitLocks:
      return Clear(level.exits, &Exit::lockCount, 0);
    case Mechanic::ColoredGates:
      return !std::exchange(level.inGameObstacles, {}).empty();
    case Mechanic::Blockers:
      return std::erase_if(level.pieces,
                           [](const Piece& piece) { return piece.color == ElementColor::BlockedPiece; }) > 0;
    case Mechanic::Carried:
    case Mechanic::Crates:
    case Mechanic::ColorLoop:
    case Mechanic::HiddenColors:
      return false;  // these always give something to do or to think about
  }
  return false;
}

std::vector<Mechanic> Decoration::Find(const LevelDataScriptable& level, const Grade& grade,
                                       const Effort& effort) {
  std::vector<Mechanic> found;
  // Relies on ExitLocks having the highest value; a mechanic numbered after it would not be
  // examined.
  for (int i = 0; i <= static_cast<int>(Mechanic::ExitLocks); ++i) {
    const auto mechanic = static_cast<Mechanic>(i);
    LevelDataScriptable stripped = level;
    if (!Strip(stripped, mechanic)) continue;
    const Field field(level), plain(stripped);
    // Both boards are compared in play first, and the plain one is solved and graded only if the
    // mechanic wasn't felt.
    if (!IsFelt(field, plain) && !IsEasier(plain, grade, effort)) found.push_back(mechanic);
  }
  return found;
}

}  // namespace LevelTools

#include "Decoration.h"

#include <utility>

namespace LevelTools {

using namespace Puzzle;

namespace {

// Sets a field to its plain value everywhere; true when that changes something.
template <class Elements, class Value>
bool Clear(Elements& elements, Value field, const auto& plain) {
  bool isChanged = false;
  for (auto& element : elements) {
    isChanged |= std::exchange(element.*field, plain) != plain;
  }
  return isChanged;
}

}  // namespace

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
    case Mechanic::HiddenColors:
      return Clear(level.pieces, &Piece::hiddenColorCount, 0);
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
      return false;  // these always give something to do
  }
  return false;
}

std::vector<Mechanic> Decoration::Find(const LevelDataScriptable& level, const Grade& grade) {
  constexpr double Felt = 0.6;
  std::vector<Mechanic> found;
  for (int i = 0; i <= static_cast<int>(Mechanic::ExitLocks); ++i) {
    const auto mechanic = static_cast<Mechanic>(i);
    LevelDataScriptable plain = level;
    if (!Strip(plain, mechanic)) continue;
    const Field field(plain);
    const auto moves = Solver(field, 3'000, 4).SolveQuickly();
    if (moves && Grade::Of(field, *moves, 8).score > grade.score - Felt) found.push_back(mechanic);
  }
  return found;
}

}  // namespace LevelTools

#include <algorithm>

#include "core/utilities/CollectionExtensions.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "puzzle/LevelController.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/solver/Solver.h"

namespace RUV::Core {

using GridElements::Piece;

namespace {

bool WouldOnlyLoseALayer(const Piece& piece) {
  using enum PieceStateType;
  const PieceStateType state = piece.StateType();
  return state == Ice || state == Lock || state == Rope || state == HiddenColor;
}

// The first of them after whose strike the solver finds a way to win.
Piece* FindHarmless(const std::vector<Piece*>& pieces, const LevelDataScriptable& level) try {
  constexpr unsigned MostGames = 48;  // the first one is mostly won, within a millisecond
  const Solving::Field field(level);
  for (unsigned game = 0; game < MostGames; ++game) {
    Piece* piece = pieces[game % pieces.size()];
    const int block = field.BlockOn(piece->Configuration().position + piece->Structure()[0]);
    if (Solving::Solver::Glance(field.Struck(block), game / static_cast<unsigned>(pieces.size())))
      return piece;
  }
  return nullptr;
} catch (const Engine::ArgumentError& beyondTheSolver) {
  Engine::Log::Info(beyondTheSolver.what());
  return nullptr;
}

}  // namespace

Piece* LevelController::ChooseLightningTarget() const {
  std::vector<Piece*> pieces;
  for (const auto& piece : _piecesDictionary) {
    if (piece->IsApplicableForPowerUp(PowerUpType::Hammer)) pieces.push_back(piece.Get());
  }
  if (pieces.empty()) return nullptr;
  QuillonCore::Utilities::Extensions::CollectionExtensions::Shuffle(pieces);
  std::ranges::stable_partition(pieces, [](const Piece* piece) { return !WouldOnlyLoseALayer(*piece); });

  if (!Solving::Field::OrderMatters(*_levelDataScriptable)) return pieces.front();
  // The solver knows the level only as it was laid out.
  return _hasAllItsPieces ? FindHarmless(pieces, *_levelDataScriptable) : nullptr;
}

void LevelController::StartLightning(Piece& target) {
  target.PowerUpStarted(PowerUpType::Hammer);
  Strike(target, lightningEffect);
}

}  // namespace RUV::Core

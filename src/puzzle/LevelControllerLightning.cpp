/*
 * Picks a piece that lightning may strike without spoiling the level, and strikes it as a hammer
 * would but with its own effect. Where the order of moves matters, ChooseLightningTarget lets the
 * solver play trial games over several frames and settles on the first piece whose game is won.
 */
#include <algorithm>
#include <iterator>
#include <optional>

#include "core/utilities/CollectionExtensions.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/flow/Waits.h"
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

// A level that the solver can't take gives no field; then no trial game runs and the choice ends
// with nullptr.
std::optional<Solving::Field> FieldOf(const LevelDataScriptable& level) try {
  return Solving::Field(level);
} catch (const Engine::ArgumentError& beyondTheSolver) {
  Engine::Log::Info(beyondTheSolver.what());
  return std::nullopt;
}

}  // namespace

Engine::Task<Ref<Piece>> LevelController::ChooseLightningTarget() {
  std::vector<Ref<Piece>> pieces;
  std::ranges::copy_if(_piecesDictionary, std::back_inserter(pieces),
                       [](const auto& piece) { return piece->IsApplicableForPowerUp(PowerUpType::Hammer); });
  if (pieces.empty()) co_return nullptr;
  QuillonCore::Utilities::Extensions::CollectionExtensions::Shuffle(pieces);
  // Pieces that would really go come first. The partition is stable, so both groups stay shuffled.
  std::ranges::stable_partition(pieces, [](const Ref<Piece>& piece) { return !WouldOnlyLoseALayer(*piece); });
  if (!Solving::Field::OrderMatters(*_levelDataScriptable)) co_return pieces.front();

  // One game a frame: the first is mostly won at once, but a lost one can take a frame's time.
  constexpr unsigned MostGames = 48;
  const auto field = FieldOf(*_levelDataScriptable);
  const auto count = static_cast<unsigned>(pieces.size());
  for (unsigned game = 0; field && game < MostGames; ++game) {
    // Goes round the pieces, with a higher attempt number each round: with 5 pieces, game 7 tries
    // index 2 at attempt 1. The piece may have gone during the wait, hence the check below.
    const Ref<Piece> piece = pieces[game % count];
    if (!piece || !_hasAllItsPieces) break;  // the solver knows the level only as it was laid out
    const int block = field->BlockOn(piece->Configuration().position + piece->Structure()[0]);
    if (Solving::Solver::Glance(field->Struck(block), game / count)) co_return piece;
    co_await Engine::NextFrame(DestroyToken());
  }
  co_return nullptr;
}

void LevelController::StartLightning(Piece& target) {
  target.PowerUpStarted(PowerUpType::Hammer);
  Strike(target, lightningEffect);
}

}  // namespace RUV::Core

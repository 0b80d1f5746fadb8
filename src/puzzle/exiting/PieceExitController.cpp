/*
 * Runs one effect object per leaving piece and lists those still running. Completion and Reset
 * both end in DestroyTheEffect, which destroys only what it finds on the list, so nothing is
 * destroyed twice.
 */
#include "puzzle/exiting/PieceExitController.h"

#include "puzzle/exiting/PieceExitEffects.h"

namespace RUV::Core {

void PieceExitController::ExitPiece(GridElements::Piece& piece, GridElements::Exit& exit, float duration,
                                    Callback<> onAnimationComplete, Engine::SceneObject& effectParent) {
  auto& effect = Engine::Instantiate<PieceExitEffects>(pieceExitEffectsPrefab, &effectParent);
  _pieceExitEffects.emplace_back(effect);
  effect.SetupAndRun(piece, exit, duration,
                     Callback<>(this, [this, onAnimationComplete, effect = Ref(effect)] {
                       // The caller's callback may itself call Reset, which destroys the effect,
                       // so the effect is checked afterwards.
                       onAnimationComplete();
                       if (effect) DestroyTheEffect(*effect);
                     }));
}

void PieceExitController::DestroyTheEffect(PieceExitEffects& effect) {
  if (std::erase_if(_pieceExitEffects, [&](const auto& running) { return running == &effect; }) > 0) {
    Engine::DestroyNow(&effect.Object());
  }
}

void PieceExitController::Reset() {
  // Takes the front each time, as every round shortens the list.
  while (!_pieceExitEffects.empty()) {
    // A copy, since the entry itself gets erased.
    const Ref<PieceExitEffects> effect = _pieceExitEffects.front();
    if (effect) {
      effect->Reset();
      DestroyTheEffect(*effect);
    } else {
      _pieceExitEffects.erase(_pieceExitEffects.begin());
    }
  }
}

}  // namespace RUV::Core

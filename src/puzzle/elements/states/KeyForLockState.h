/*
 * Shows a key on a piece while this state lasts; the unlocking happens in LockState, which checks
 * the state type of the piece that left.
 */
#pragma once

#include "puzzle/elements/states/PieceState.h"

namespace RUV::Core::GridElements::States {

// Carries a key: when it leaves, one lock opens on everything that is locked.
class KeyForLockState final : public VulnerableState {
 public:
  KeyForLockState(Piece& piece, Ref<Engine::SceneObject> keyForLockSpriteRenderer)
      : VulnerableState(piece), _keyForLockSpriteRenderer(std::move(keyForLockSpriteRenderer)) {}

  PieceStateType StateType() const override { return PieceStateType::KeyForLock; }
  void Enter() override { UpdateVisuals(); }
  void UpdateVisuals() override { _keyForLockSpriteRenderer->SetActive(true); }
  void Exit() override { _keyForLockSpriteRenderer->SetActive(false); }
  // The flag is ignored: by exit or by power-up, the key is detached and animated instead of being
  // hidden.
  void AboutToBeDestroyed(bool) override {
    Utilities::DetachAndAnimateSecondaryRenderer(*_keyForLockSpriteRenderer);
  }

 private:
  Ref<Engine::SceneObject> _keyForLockSpriteRenderer;
};

}  // namespace RUV::Core::GridElements::States

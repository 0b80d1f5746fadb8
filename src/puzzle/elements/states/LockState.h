/*
 * Holds a piece until its locks are used up, each taken by a leaving key piece or, through
 * CountedState, by a power-up.
 */
#pragma once

#include "engine/draw/WorldLabel.h"
#include "puzzle/elements/states/PieceState.h"

namespace RUV::Core::GridElements::States {

// Locked: every departure of a piece with a key opens a lock.
class LockState final : public CountedState {
 public:
  LockState(Piece& piece, int pieceConfigurationLockCount, Ref<Engine::SceneObject> lockRenderer,
            Ref<Engine::WorldLabel> lockText)
      : CountedState(piece, pieceConfigurationLockCount),
        _lockRenderer(std::move(lockRenderer)),
        _lockText(std::move(lockText)) {}

  int LocksLeft() const { return _left; }
  PieceStateType StateType() const override { return PieceStateType::Lock; }
  void OnElementRemovedFromBoard(Piece& pieceRemoved) override {
    // The leaving piece must still be in its key state when this is called, or no lock opens.
    if (pieceRemoved.StateType() == PieceStateType::KeyForLock) {
      CountDown();
    }
  }
  void UpdateVisuals() override {
    _lockRenderer->SetActive(_left > 0);
    _lockText->text = std::to_string(_left);
  }
  // At zero CountDown goes to SetFree instead of UpdateVisuals, so the lock is hidden here.
  void Exit() override { _lockRenderer->SetActive(false); }

 private:
  Ref<Engine::SceneObject> _lockRenderer;
  Ref<Engine::WorldLabel> _lockText;
};

}  // namespace RUV::Core::GridElements::States

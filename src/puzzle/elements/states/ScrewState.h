#pragma once

#include "puzzle/elements/states/PieceState.h"

namespace RUV::Core::GridElements::States {

// Screwed to the board for good: only a power-up takes it.
class ScrewState final : public VulnerableState {
 public:
  ScrewState(Piece& piece, Ref<Engine::SceneObject> screwRenderer)
      : VulnerableState(piece), _screwRenderer(std::move(screwRenderer)) {}

  PieceStateType StateType() const override { return PieceStateType::Screw; }
  void Enter() override { UpdateVisuals(); }
  void UpdateVisuals() override { _screwRenderer->SetActive(true); }
  void Exit() override { _screwRenderer->SetActive(false); }

 private:
  Ref<Engine::SceneObject> _screwRenderer;
};

}  // namespace RUV::Core::GridElements::States

/*
 * Shows a screwdriver on a piece; RopeState does the unscrewing, asking the leaving piece for its
 * state type and colour.
 */
#pragma once

#include "engine/draw/PictureRenderer.h"
#include "puzzle/elements/states/PieceState.h"

namespace RUV::Core::GridElements::States {

// Carries a screwdriver: when it leaves, every screwed piece loses a screw of that colour.
class ScissorState final : public VulnerableState {
 public:
  ScissorState(Piece& piece, Engine::Image spriteScrewdriver, Ref<Engine::PictureRenderer> scissorRenderer)
      : VulnerableState(piece), _scissorRenderer(std::move(scissorRenderer)) {
    // Sets the picture only; Enter switches the renderer on. The renderer must not be null.
    _scissorRenderer->image = std::move(spriteScrewdriver);
  }

  PieceStateType StateType() const override { return PieceStateType::Scissor; }
  void Enter() override { UpdateVisuals(); }
  void UpdateVisuals() override { _scissorRenderer->Object().SetActive(true); }
  // By exit or by power-up, the screwdriver is detached and animated on its own.
  void AboutToBeDestroyed(bool) override {
    Utilities::DetachAndAnimateSecondaryRenderer(_scissorRenderer->Object());
  }

 private:
  Ref<Engine::PictureRenderer> _scissorRenderer;
};

}  // namespace RUV::Core::GridElements::States

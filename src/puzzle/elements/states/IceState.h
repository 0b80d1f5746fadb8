/*
 * Ties ice to the countdown of CountedState, so departures and power-ups wear it down alike, and
 * adds the material, text and highlight that show it.
 */
#pragma once

#include "puzzle/elements/states/PieceState.h"

namespace RUV::Core::GridElements::States {

// Frozen: every departure of another piece melts a layer.
class IceState final : public CountedState {
 public:
  IceState(Piece& piece, int pieceConfigurationIceCount, std::shared_ptr<Engine::Material> defaultMaterial,
           std::shared_ptr<Engine::Material> iceMaterial, Ref<Engine::WorldLabel> iceText,
           Ref<Engine::SceneObject> iceHighlight);

  int IceLeft() const { return _left; }
  PieceStateType StateType() const override { return PieceStateType::Ice; }
  void Exit() override;
  // With a count of 3, two departures redraw the number as 2 and 1; the third frees the piece
  // without redrawing.
  void OnElementRemovedFromBoard(Piece&) override { CountDown(); }
  void UpdateVisuals() override;
  void TutorialsFinished() override;

 private:
  // Kept so that Exit can give it back to the first renderer.
  std::shared_ptr<Engine::Material> _previousMaterial;
  Ref<Engine::WorldLabel> _iceText;
  Ref<Engine::SceneObject> _iceHighlight;
};

}  // namespace RUV::Core::GridElements::States

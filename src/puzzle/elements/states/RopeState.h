/*
 * Holds a piece by a list of coloured screws instead of a plain count, so a departure helps only
 * when its colour is on the list. That list decides when the piece is free; the controller that
 * shows the screws may be absent.
 */
#pragma once

#include "puzzle/elements/IPieceScrews.h"
#include "puzzle/elements/states/PieceState.h"

namespace RUV::Core::GridElements::States {

// Fastened by coloured screws until screwdrivers of their colours have left.
class RopeState final : public PieceState {
 public:
  RopeState(Piece& piece, Ref<IPieceScrews> screwsController, std::vector<PieceScrewModel> screws,
            const ScrewSpriteLibrary& screwsLibrary)
      : PieceState(piece),
        _screwsController(std::move(screwsController)),
        _screws(std::move(screws)),
        _screwsLibrary(screwsLibrary) {}

  const std::vector<PieceScrewModel>& GetRemainingRopes() const { return _screws; }

  PieceStateType StateType() const override { return PieceStateType::Rope; }
  void Enter() override { UpdateVisuals(); }
  void OnElementRemovedFromBoard(Piece& pieceRemoved) override;
  void UpdateVisuals() override;
  // A power-up takes the first screw, whatever its colour.
  void ApplyPowerUp(PowerUpType) override { RemoveScrew(0); }

 private:
  // The index must lie within the list.
  void RemoveScrew(std::size_t index);

  Ref<IPieceScrews> _screwsController;
  std::vector<PieceScrewModel> _screws;
  // A reference: the library must outlive the state.
  const ScrewSpriteLibrary& _screwsLibrary;
};

}  // namespace RUV::Core::GridElements::States

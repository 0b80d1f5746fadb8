/*
 * Counts down as other pieces leave the board and shows the number left on a label. When the state
 * is replaced, Piece::SetState calls Exit, which starts the break effect, and then paints the real
 * colour.
 */
#pragma once

#include "engine/draw/WorldLabel.h"
#include "puzzle/elements/states/PieceState.h"

namespace RUV::Core::GridElements::States {

// Shows its colour only after a number of departures, and can't leave before.
class HiddenColorState final : public CountedState {
 public:
  HiddenColorState(Piece& piece, int pieceConfigurationHiddenColorCount,
                   Ref<Engine::WorldLabel> hiddenColorText)
      : CountedState(piece, pieceConfigurationHiddenColorCount),
        _hiddenColorText(std::move(hiddenColorText)) {
    _hiddenColorText->Object().SetActive(true);
  }

  int HiddenColorLeft() const { return _left; }
  PieceStateType StateType() const override { return PieceStateType::HiddenColor; }
  void OnElementRemovedFromBoard(Piece&) override { CountDown(); }
  void UpdateVisuals() override { _hiddenColorText->text = std::to_string(_left); }
  void Exit() override {
    // The label is captured by copy, since the effect calls back 0.1 seconds later, when this
    // state may already be gone.
    _piece.PlayHiddenColorBreakEffect(
        Callback<>(&_piece, [text = _hiddenColorText] { text->Object().SetActive(false); }));
  }

 private:
  Ref<Engine::WorldLabel> _hiddenColorText;
};

}  // namespace RUV::Core::GridElements::States

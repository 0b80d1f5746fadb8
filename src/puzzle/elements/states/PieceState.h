#pragma once

#include "puzzle/elements/Piece.h"

namespace RUV::Core::GridElements::States {

// A state that answers nothing; each kind says what it does otherwise. Owned by its piece.
class PieceState : public IPieceState {
 public:
  void Enter() override {}
  void Exit() override {}
  void OnElementRemovedFromBoard(Piece&) override {}
  void UpdateVisuals() override {}
  void ApplyPowerUp(PowerUpType) override {}
  void AboutToBeDestroyed(bool) override {}
  void PowerUpStarted(PowerUpType) override {}
  void PowerUpFinished(PowerUpType) override {}
  void TutorialsFinished() override {}

 protected:
  explicit PieceState(Piece& piece) : _piece(piece) {}

  Piece& _piece;
};

// A power-up takes the piece off the board.
class VulnerableState : public PieceState {
 public:
  void ApplyPowerUp(PowerUpType powerUp) override { _piece.MarcToBeDestroyedFromPowerUp(powerUp); }

 protected:
  using PieceState::PieceState;
};

// Holds the piece until its count has run out; a power-up takes one off.
class CountedState : public PieceState {
 public:
  void Enter() override { UpdateVisuals(); }
  void ApplyPowerUp(PowerUpType) override { CountDown(); }

 protected:
  CountedState(Piece& piece, int count) : PieceState(piece), _left(count) {}

  void CountDown() {
    --_left;
    if (_left >= 1) {
      UpdateVisuals();
    } else {
      _piece.SetFree();
    }
  }

  int _left;
};

}  // namespace RUV::Core::GridElements::States

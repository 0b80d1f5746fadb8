#pragma once

#include "puzzle/Words.h"

namespace RUV::Core::GridElements::States {

// What holds a piece back, and how it answers departures and power-ups. A piece is in exactly one state.
class IPieceState {
 public:
  virtual ~IPieceState() = default;

  virtual PieceStateType StateType() const = 0;
  virtual void Enter() = 0;
  virtual void Exit() = 0;
  virtual void OnElementRemovedFromBoard(Piece& pieceRemoved) = 0;  // another piece, by exit or power-up
  virtual void UpdateVisuals() = 0;
  virtual void ApplyPowerUp(PowerUpType powerUp) = 0;
  virtual void AboutToBeDestroyed(bool fromPowerUp) = 0;  // the piece is leaving the board
  virtual void PowerUpStarted(PowerUpType powerUp) = 0;
  virtual void PowerUpFinished(PowerUpType powerUp) = 0;
  virtual void TutorialsFinished() = 0;
};

}  // namespace RUV::Core::GridElements::States

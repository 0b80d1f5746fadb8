#pragma once

#include <memory>

#include "engine/objects/Component.h"
#include "puzzle/Words.h"

namespace RUV::Core::Movement {

// Moves its piece towards the finger under the physics engine, sets it down on the nearest cell, and sends it
// out when it has reached an exit that takes it.
class PieceMovement : public Engine::Component {
 public:
  GridElements::Piece& Piece() const;

  void InitializeMovement(std::shared_ptr<Grid::GridManager> gridManager,
                          MovementConstraint movementConstraint, PieceStateType pieceStateType,
                          Callback<> onItemClickedWhileMovementDisabled);

  bool CanBeMoved() const;
  void BeginDrag(Vector2 worldPos);
  void ContinueDrag(Vector2 worldPos);
  void EndDrag();
  // The refusal shake.
  void ElementTriedToMoveWhileMovementDisabled();
  void OnPowerUpStarted();
  void OnPowerUpFinished(bool markedToBeDestroyedFromPowerUp);
  // The input ignores the piece from here on.
  void AboutToBeDestroyed();
  bool IsAboutToBeDestroyed() const;
};

}  // namespace RUV::Core::Movement

#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"
#include "puzzle/Words.h"

namespace Engine {
class Body;
class BoxCollider;
}  // namespace Engine

namespace RUV::Core::Movement {

// Moves its piece towards the finger under the physics engine, sets it down on the nearest cell, and sends it
// out when it has reached an exit that takes it.
class PieceMovement : public Engine::Component {
 public:
  GridElements::Piece& Piece() const;

  void InitializeMovement(std::shared_ptr<Grid::GridManager> gridManager,
                          MovementConstraint movementConstraint, PieceStateType pieceStateType,
                          Callback<> onItemClickedWhileMovementDisabled);

  bool CanBeMoved() const { return _movementEnabled && !_powerUpStarted; }
  bool IsDragging() const { return _isDragging; }
  void BeginDrag(Vector2 worldPos);
  void ContinueDrag(Vector2 worldPos);  // sends the piece out when it has reached its exit
  void AimAt(Vector2 worldPos);
  void EndDrag();
  // The refusal shake.
  void ElementTriedToMoveWhileMovementDisabled();
  void OnPowerUpStarted();
  void OnPowerUpFinished(bool markedToBeDestroyedFromPowerUp);
  bool AwaitsPowerUp() const { return _powerUpStarted; }
  // The input ignores the piece from here on, and others pass through it.
  void AboutToBeDestroyed();
  bool IsAboutToBeDestroyed() const { return _aboutToBeDestroyed; }

  void FixedUpdate() override;

 private:
  void SetupRigidBody();
  void OnStateChanged(PieceStateType state);
  Vector2 AimIntoGap(Vector2 place) const;
  Cell RoundedCell() const;
  bool CheckForPathToExit();
  void MoveThroughExit(GridElements::Exit& exit);
  void FinishTheWay();
  void SnapToGrid();
  Cell NearestFreeCell(Cell wanted) const;
  void GlideFrom(Vector2 place);
  void StopDragging();
  void SwitchCollidersOff();

  std::shared_ptr<Grid::GridManager> _gridManager;
  Ref<Engine::Body> _body;
  std::vector<Ref<Engine::BoxCollider>> _colliders;
  Callback<> _onItemClickedWhileMovementDisabled;
  MovementConstraint _movementConstraint{};
  float _moveSpeed = 0;
  Vector2 _touchOffset;  // from the piece's place to the finger, for the whole drag
  Vector2 _pickedUpAt;
  Vector2 _targetPosition;
  Vector2 _lastPlace;              // one step ago
  std::optional<Vector2> _seenAt;  // when the finger let go
  Engine::Tween _shake, _glide;
  bool _movementEnabled = false;
  bool _isDragging = false;
  bool _powerUpStarted = false;
  bool _aboutToBeDestroyed = false;
};

}  // namespace RUV::Core::Movement

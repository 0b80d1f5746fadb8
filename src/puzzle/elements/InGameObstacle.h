#pragma once

#include "engine/physics/BoxCollider.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/movement/IMovementController.h"

namespace RUV::Core::GridElements {

// A coloured gate of one cell: it sinks while a piece of its colour is dragged and stands in the way of all
// others.
class InGameObstacle : public Grid::GridElementBase<InGameObstacleConfiguration> {
 public:
  float raiseDuration = 0.2f;

  void Initialize(std::shared_ptr<Grid::GridManager> manager, Vector3 origin,
                  const InGameObstacleConfiguration& obstacleConfig,
                  Movement::IMovementController& movementController, ILevelController& levelController);

  Puzzle::ElementColor ConstraintColor() const { return Configuration().color; }
  GridObjectType GetGridObjectType() const override { return GridObjectType::InGameObstacle; }

 private:
  void OnPieceBeginDrag(Piece& piece);
  void OnPieceSnapped(Piece& piece);
  void OnPieceRemoved(Piece& pieceRemoved, Exit* exit);
  void OnBoardUpdated(Piece& pieceRemoved, Exit* exit, const std::vector<RemainingColor>& colors);
  bool StandsHere(const Piece& piece) const;
  void RegisterAgain();
  void RaiseUnlessCovered();
  void MoveModels(float depth);

  std::vector<Ref<Engine::BoxCollider>> _colliders;
  Ref<Piece> _passing;  // the dragged piece that may cross
};

}  // namespace RUV::Core::GridElements

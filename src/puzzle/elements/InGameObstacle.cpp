#include "puzzle/elements/InGameObstacle.h"

#include <algorithm>

#include "engine/motion/Moves.h"
#include "engine/physics/BoxCollider.h"
#include "puzzle/elements/Piece.h"

namespace RUV::Core::GridElements {
namespace {

constexpr float RaisedDepth = 0, SunkDepth = 0.5f;
constexpr float Opacity = 0.8f;

}  // namespace

void InGameObstacle::Initialize(std::shared_ptr<Grid::GridManager> manager, Vector3 origin,
                                const InGameObstacleConfiguration& obstacleConfig,
                                Movement::IMovementController& movementController,
                                ILevelController& levelController) {
  const auto colliders = Object().GetAllInChildren<Engine::BoxCollider>(true);
  _colliders.assign(colliders.begin(), colliders.end());
  levelController.OnPieceRemovedFromBoard.Add(this, &InGameObstacle::OnPieceRemoved);
  levelController.OnPieceRemovedAndBoardUpdated.Add(this, &InGameObstacle::OnBoardUpdated);
  movementController.OnPieceBeginDrag.Add(this, &InGameObstacle::OnPieceBeginDrag);
  movementController.OnPieceSnappedToPosition.Add(this, &InGameObstacle::OnPieceSnapped);
  GridElementBase::Initialize(obstacleConfig, std::move(manager), origin,
                              Utilities::GetInGameObstacleDerivedStructure(),
                              Utilities::GetGridElementColor(obstacleConfig.color, Opacity));
}

// A piece that came to stand here in another way than by crossing has to get off again.
void InGameObstacle::OnPieceBeginDrag(Piece& piece) {
  const bool matches =
      piece.ElementColor() == ConstraintColor() && piece.StateType() != PieceStateType::HiddenColor;
  const bool passes = matches || StandsHere(piece);
  for (const auto& collider : _colliders) {
    if (collider) collider->SetEnabled(!passes);
  }
  if (passes) {
    _passing = piece;
    MoveModels(SunkDepth);
  }
  RegisterAgain();
}

// A piece that stood here has taken the gate's place on the grid.
void InGameObstacle::RegisterAgain() {
  if (gridManager->GetCell(GridPosition())->PieceType == GridObjectType::None) {
    RegisterSelf();
  }
}

// A lifted piece still knows where it stood.
bool InGameObstacle::StandsHere(const Piece& piece) const {
  const CellList cells = Utilities::GetStructureCellsInPosition(piece.GridPosition(), piece.Structure());
  return std::find(cells.begin(), cells.end(), GridPosition()) != cells.end();
}

void InGameObstacle::OnPieceSnapped(Piece&) {
  _passing = nullptr;
  RaiseUnlessCovered();
}

// While a piece may be crossing, the gate waits until that one is let go or leaves itself.
void InGameObstacle::OnPieceRemoved(Piece& pieceRemoved, Exit*) {
  if (_passing == &pieceRemoved) {
    _passing = nullptr;
  }
  RaiseUnlessCovered();
}

void InGameObstacle::OnBoardUpdated(Piece&, Exit*, const std::vector<RemainingColor>&) {
  RaiseUnlessCovered();
}

void InGameObstacle::RaiseUnlessCovered() {
  RegisterAgain();
  const bool isCovered = gridManager->GetCell(GridPosition())->PieceType == GridObjectType::Piece;
  MoveModels(isCovered || _passing ? SunkDepth : RaisedDepth);
}

void InGameObstacle::MoveModels(float depth) {
  if (!modelsParent) {
    return;
  }
  Engine::KillTweens(modelsParent);
  MoveZ(*modelsParent, depth, raiseDuration);
}

}  // namespace RUV::Core::GridElements

/*
 * Carries a piece through its changes of state, its drag, its power-ups and its removal, handing
 * the specific behaviour to the current state and the movement part. A piece leaves by an exit or
 * by a power-up; both ways go through UnregisterAndClear, which takes it out of play while its
 * object still exists, and end in DestroySelf. After an exit the level controller gets that last
 * step as a callback; after a power-up PowerUpFinished takes it.
 */
#include "puzzle/elements/Piece.h"

#include "engine/base/Errors.h"
#include "engine/draw/PictureRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "puzzle/ILevelController.h"
#include "puzzle/elements/IPieceScrews.h"
#include "puzzle/elements/PieceCell.h"
#include "puzzle/movement/PieceMovement.h"

namespace RUV::Core::GridElements {

using Engine::SceneObject;

// The old state's Exit runs before the new one's Enter, and listeners hear of the change last,
// when StateType already gives the new state.
void Piece::SetState(std::shared_ptr<States::IPieceState> newState) {
  const auto previous = _currentState;  // lives on while it hands over
  if (previous) {
    previous->Exit();
    // A hidden piece was painted in hiddenPieceColor by MakeFirstState, so its real colour has to
    // be put back here.
    if (previous->StateType() == PieceStateType::HiddenColor) {
      ChangePrimaryMeshRendererColor(Utilities::GetGridElementColor(ElementColor(), 1), 0);
    }
  }
  _currentState = std::move(newState);
  _currentState->Enter();
  OnStateChanged(_currentState->StateType());
}

void Piece::OnPieceRemovedFromBoard(Piece& pieceRemoved, Exit*) {
  if (&pieceRemoved != this) {
    // The copy keeps the state alive until the call returns, even if _currentState is replaced
    // through SetState meanwhile.
    const auto state = _currentState;
    state->OnElementRemovedFromBoard(pieceRemoved);
  }
}

void Piece::TutorialsFinished() {
  _currentState->TutorialsFinished();
}

// --- drag ---

void Piece::ElementPickedUp() {
  SetLifted(true);
  UnregisterSelf();
}

void Piece::ElementSnappedToPosition(Cell position) {
  SetLifted(false);
  ChangePosition(position);
}

void Piece::ElementTriedToMoveWhileMovementDisabled() {
  if (_pieceMovement) {
    _pieceMovement->ElementTriedToMoveWhileMovementDisabled();
  }
}

// --- power-ups ---

bool Piece::IsApplicableForBomb() const {
  const bool isFree = StateType() == PieceStateType::Plain || StateType() == PieceStateType::Star;
  return isFree && !IsCarrying() && MovementConstraint() == Puzzle::MovementConstraint::None &&
         !Collectable();
}

bool Piece::IsApplicableForPowerUp(PowerUpType powerUp) const {
  if (_pieceMovement && _pieceMovement->AwaitsPowerUp()) {
    return false;  // one at a time: the first may leave nothing for the second
  }
  switch (powerUp) {
    case PowerUpType::Hammer:
    case PowerUpType::Magnet:
      return true;
    case PowerUpType::Bomb:
      return IsApplicableForBomb();
  }
  throw Engine::OutOfRangeError("powerUp");
}

void Piece::EnterPowerUpMode(PowerUpType powerUpType) {
  if (powerUpType == PowerUpType::Bomb && IsApplicableForPowerUp(powerUpType)) {
    for (const auto& cell : _cells) {
      cell->EnterPowerUpMode(powerUpType);
    }
  }
}

void Piece::ExitPowerUpMode() {
  for (const auto& cell : _cells) {
    cell->ExitPowerUpMode();
  }
}

void Piece::PowerUpStarted(PowerUpType powerUp) {
  if (_pieceMovement) {
    _pieceMovement->OnPowerUpStarted();
  }
  _currentState->PowerUpStarted(powerUp);
}

void Piece::ApplyPowerUp(PowerUpType powerUp) {
  const auto state = _currentState;
  state->ApplyPowerUp(powerUp);
}

void Piece::PowerUpFinished(PowerUpType powerUp) {
  // The movement learns whether the piece was taken before DestroySelf, which has to stay last
  // because it destroys the object.
  if (_pieceMovement) {
    _pieceMovement->OnPowerUpFinished(_markedToBeDestroyedFromPowerUp);
  }
  _currentState->PowerUpFinished(powerUp);
  if (_markedToBeDestroyedFromPowerUp) {
    DestroySelf();
  }
}

// --- departure ---

void Piece::MoveThroughExit(Exit& exit) {
  UnregisterAndClear(false);
  _levelController->RemovePieceThroughExit(*this, exit, Callback<>(this, &Piece::DestroySelf));
}

void Piece::MarcToBeDestroyedFromPowerUp(PowerUpType powerUp) {
  // The object has to outlive this call: the flag makes PowerUpFinished destroy it once the
  // power-up is over.
  _markedToBeDestroyedFromPowerUp = true;
  UnregisterAndClear(true);
  _levelController->RemovePieceFromPowerUp(*this, powerUp);
}

void Piece::UnregisterAndClear(bool fromPowerUp) {
  // From here on, other departures no longer reach the state of a piece that is itself leaving.
  _levelController->OnPieceRemovedFromBoard.Remove(this, &Piece::OnPieceRemovedFromBoard);
  UnregisterSelf();
  SetLifted(false);
  for (auto* collider : Object().GetAllInChildren<Engine::BoxCollider>(true)) {
    collider->SetEnabled(false);
  }
  if (_pieceMovement) {
    _pieceMovement->AboutToBeDestroyed();
  }
  if (IsCarrying()) {
    Object().SetPosition(Object().Position() + Vector3{0, 0, -0.05f});  // above the one that it leaves behind
  }
  HideCarriedPiece();
  _currentState->AboutToBeDestroyed(fromPowerUp);
}

void Piece::DestroySelf() {
  _levelController->OnPieceDestroyed(*this);
  if (screwsController) {
    screwsController->KillAllScrewAnimations();
  }
  if (!MeshRenderers.empty() && MeshRenderers.front()) {
    Engine::KillTweens(MeshRenderers.front()->Object());
  }
  Engine::Destroy(&Object());
}

}  // namespace RUV::Core::GridElements

/*
 * Turns the pointer into drags of pieces, or into the choice of a target for a power-up. Update
 * reads the pointer each frame: a press takes hold of a piece, holding drags it, and letting go
 * releases it. The piece in hand is _activePieceMovement, and LetGo is the one way to put it down,
 * used by releases, pauses, changes of state and loss of focus alike. Initialize must come first,
 * as Update does nothing without a camera, and it leaves input disabled until EnableInput.
 */
#include "puzzle/movement/PieceInputManager.h"

#include <algorithm>
#include <utility>

#include "engine/draw/Camera.h"
#include "engine/input/Pointer.h"
#include "engine/physics/Physics.h"
#include "engine/storage/Records.h"
#include "engine/ui/PointerEvents.h"
#include "presentation/HapticsManager.h"
#include "puzzle/effects/PlaySound.h"
#include "puzzle/elements/Crate.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/grid/GridUtility.h"
#include "puzzle/movement/PieceMovement.h"

namespace RUV::Core::Movement {
namespace {

constexpr float FingerWidth = 0.2f;  // in cells: a touch that just misses a piece still takes it

PieceMovement* MovementOf(const Engine::BoxCollider& collider) {
  // The collider may belong to a part of the piece, so the parents are searched too. A piece about
  // to be destroyed can't be taken any more.
  auto* movement = collider.Object().GetInParents<PieceMovement>();
  return movement && !movement->IsAboutToBeDestroyed() ? movement : nullptr;
}

void RefuseTouchOfCrate(const Engine::Ray& ray) {
  for (const Engine::RaycastHit& hit : Engine::Physics::Raycast(ray)) {
    if (auto* crate = hit.collider->Get<GridElements::Crate>()) {
      return crate->RefuseTouch();
    }
  }
}

// The touched cell; next to the piece, its nearest one.
Cell NearestCellOf(const GridElements::Piece& piece, Vector3 point) {
  const CellList cells = Utilities::GetStructureCellsInPosition(piece.GridPosition(), piece.Structure());
  // Measures to the middle of each cell, half a cell right and down from its corner. A point at
  // (3.1, -1.5) is 0.6 from the middle of the cell with its corner at (2, -1), but 0.4 from the
  // next one to the right, which wins. The piece must have at least one cell.
  return *std::min_element(cells.begin(), cells.end(), [&](Cell one, Cell other) {
    auto distance = [&](Cell cell) {
      const Vector3 corner = Grid::GridUtility::GridToWorld(cell, piece.GridOrigin());
      return (point.XY() - corner.XY() - Vector2{0.5f, -0.5f}).Length();
    };
    return distance(one) < distance(other);
  });
}

}  // namespace

void PieceInputManager::Initialize(Grid::GridManager&, Engine::Camera& gameCamera) {
  _camera = gameCamera;
  _isPaused = false;
  SetInputState(InputState::Disabled);
}

// --- what the touches mean at present ---

void PieceInputManager::EnableInput() {
  // Leaves power-up mode alone, so that continuing after a pause doesn't end it.
  if (_stateInPlay == InputState::Disabled) {
    SetInputState(InputState::Normal);
  }
}

void PieceInputManager::DisableInput() {
  SetInputState(InputState::Disabled);
}

void PieceInputManager::SetInputState(InputState newState) {
  // The state changes only after the piece is down, so those told by LetGo still find the old one.
  if (newState != InputState::Normal) {
    LetGo();
  }
  _stateInPlay = newState;
}

void PieceInputManager::PauseGame() {
  _isPaused = true;
  LetGo();
}

void PieceInputManager::ContinueGame() {
  _isPaused = false;
  EnableInput();
}

void PieceInputManager::EnterPowerUpMode(PowerUpTarget onPieceSelected, PowerUpType powerUpType) {
  _onPowerUpSelected = std::move(onPieceSelected);
  _powerUp = powerUpType;
  SetInputState(InputState::PowerUp);
}

void PieceInputManager::ExitPowerUpMode() {
  _onPowerUpSelected = {};
  // Set directly: there is no drag to end, as entering the mode already let go.
  _stateInPlay = InputState::Normal;
}

void PieceInputManager::Update() {
  if (!_camera) {
    return;
  }
  // What lies over the board takes its touches.
  const bool isPressed = Engine::Pointer::Pressed() && !Engine::PointerEvents::IsOverInterface();
  if (CurrentState() == InputState::PowerUp && isPressed) {
    PickPowerUpTarget();
  } else if (CurrentState() == InputState::Normal) {
    // A press is followed by Drag or Release in the same frame, so even a tap shorter than a frame
    // is completed.
    if (isPressed) {
      TakeHold();
    }
    Engine::Pointer::Held() ? Drag() : Release();
  }
}

void PieceInputManager::FixedUpdate() {
  // Physics steps don't coincide with frames, so the aim is renewed for each step.
  if (_activePieceMovement && _activePieceMovement->IsDragging() && Engine::Pointer::Held()) {
    if (auto point = FingerOnBoard()) {
      _activePieceMovement->AimAt(point->XY());
    }
  }
}

// The release may never be heard.
void PieceInputManager::OnApplicationFocus(bool focus) {
  if (!focus) {
    LetGo();
  }
}

// --- drags ---

// What the finger sees counts: first the pieces themselves, then those that it just misses, and last their
// second targets, which stand nearer to the camera.
std::optional<PieceInputManager::Grip> PieceInputManager::FindPiece(const Engine::Ray& ray) const {
  const auto hits = Engine::Physics::Raycast(ray);
  auto firstHit = [&](bool helper) -> std::optional<Grip> {
    for (const Engine::RaycastHit& hit : hits) {
      // Colliders without a living piece are passed over, so one of them in front doesn't block
      // the piece behind it.
      PieceMovement* movement = MovementOf(*hit.collider);
      if (movement && (hit.collider->Object().tag == HelperTag) == helper) {
        return Grip{movement, hit.point};
      }
    }
    return std::nullopt;
  };
  if (auto grip = firstHit(false)) {
    return grip;
  }
  if (auto point = ray.AtDepth(0)) {
    for (Engine::BoxCollider* near : Engine::Physics::OverlapBox(point->XY(), {FingerWidth, FingerWidth})) {
      if (PieceMovement* movement = MovementOf(*near)) {
        return Grip{movement, *point};
      }
    }
  }
  return firstHit(true);
}

void PieceInputManager::TakeHold() {
  // Puts down whatever is still held, so that no two pieces are in hand at once.
  LetGo();
  const Engine::Ray ray = _camera->ScreenToRay(Engine::Pointer::Position());
  const auto grip = FindPiece(ray);
  if (!grip) {
    return RefuseTouchOfCrate(ray);
  }
  _activePieceMovement = grip->movement;
  // The finger is followed at the depth where it touched the piece. At another depth a slanted ray
  // would meet a different point and the piece would jump.
  _activeDepth = grip->point.z;
  // A piece that can't move stays the active one but isn't dragging, so LetGo later drops it
  // without telling anyone.
  if (!grip->movement->CanBeMoved()) {
    grip->movement->ElementTriedToMoveWhileMovementDisabled();
    return;
  }
  GridElements::Piece& piece = grip->movement->Piece();
  grip->movement->BeginDrag(grip->point.XY());
  ToggleHighlight(piece, true);
  OnPieceBeginDrag(piece);
}

std::optional<Vector3> PieceInputManager::FingerOnBoard() const {
  return _camera->ScreenToRay(Engine::Pointer::Position()).AtDepth(_activeDepth);
}

void PieceInputManager::Drag() {
  if (!_activePieceMovement || !_activePieceMovement->CanBeMoved()) {
    return;
  }
  if (auto point = FingerOnBoard()) {
    _activePieceMovement->ContinueDrag(point->XY());
  }
  // Asked again because ContinueDrag may have ended the drag. The pointer is used up only while a
  // piece really follows it.
  if (_activePieceMovement && _activePieceMovement->IsDragging()) {
    Engine::Pointer::Use();
  }
}

void PieceInputManager::Release() {
  // A cancelled touch puts the piece down but doesn't count as a release, so OnPieceReleased is
  // skipped.
  if (Engine::Pointer::Cancelled()) {
    LetGo();
    return;
  }
  if (_activePieceMovement && Engine::Pointer::Released()) {
    if (auto point = FingerOnBoard()) {
      // The finger may have moved since the last frame; the piece gets this last aim before it is
      // let go.
      _activePieceMovement->AimAt(point->XY());
    }
  }
  if (const Ref<GridElements::Piece> piece = LetGo()) {
    OnPieceReleased(*piece);
  }
}

// Also when a pause or a power-up takes the piece out of the player's hand.
Ref<GridElements::Piece> PieceInputManager::LetGo() {
  // Emptied before anything else happens, so a callback that leads back here finds no piece and
  // ends the drag only once.
  const Ref<PieceMovement> movement = std::exchange(_activePieceMovement, nullptr);
  if (!movement || !movement->IsDragging()) {
    return nullptr;
  }
  const Ref<GridElements::Piece> piece = movement->Piece();
  ToggleHighlight(*piece, false);
  movement->EndDrag();
  // Ending the drag may destroy the piece, so the reference is checked again before others are
  // told.
  if (piece) {
    OnPieceSnappedToPosition(*piece);
  }
  return piece;
}

void PieceInputManager::ExitPiece(GridElements::Piece& piece) {
  ToggleHighlight(piece, false);
}

void PieceInputManager::ToggleHighlight(GridElements::Piece& piece, bool highlightEnabled) {
  piece.ToggleHighlight(highlightEnabled);
  // The device vibrates both when a piece is taken and when it is let go.
  if (auto haptics = Presentation::HapticsManager::Instance()) {
    haptics->Vibrate(*Engine::Records::Get<Presentation::HapticsConfiguration>("PieceInHand"));
  }
}

// --- power-ups ---

void PieceInputManager::PickPowerUpTarget() {
  const Engine::Ray ray = _camera->ScreenToRay(Engine::Pointer::Position());
  const auto grip = FindPiece(ray);
  if (!grip) {
    return RefuseTouchOfCrate(ray);
  }
  GridElements::Piece& piece = grip->movement->Piece();
  // A refused piece leaves the mode as it is, and the player can pick another.
  if (!piece.IsApplicableForPowerUp(_powerUp)) {
    piece.ElementTriedToMoveWhileMovementDisabled();
    return;
  }
  const Cell cell = NearestCellOf(piece, grip->point);
  // Called through a copy, as ExitPowerUpMode clears the member and may run during the call.
  const PowerUpTarget selected = _onPowerUpSelected;
  _stateInPlay = InputState::Normal;  // before the power-up starts: it may end the level or pause it
  Puzzle::PlaySound({"pick_up"});     // the power-up's own sound comes with its blow, a moment later
  selected(piece, cell);
}

}  // namespace RUV::Core::Movement

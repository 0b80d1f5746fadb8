/*
 * Drags one piece over the board and decides where it ends up. BeginDrag hands the body to the
 * physics engine, ContinueDrag moves the target, and FixedUpdate brings the body nearer to it step
 * by step, so that colliders can stop it. EndDrag finishes the movement and sets the piece on a
 * cell, unless an exit takes it. The exit check runs during the drag as well, so a drag may be
 * over before the finger is lifted. CanBeMoved joins two separate conditions: the piece's state
 * and a waiting power-up.
 */
#include "puzzle/movement/PieceMovement.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/base/Errors.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/motion/Moves.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "puzzle/effects/PlaySound.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/grid/GridUtility.h"

namespace RUV::Core::Movement {
namespace {

constexpr float GlideSeconds = 0.09f;
constexpr float FirmPull = 0.3f;     // in cells
constexpr float Standstill = 0.02f;  // in cells a step

}  // namespace

GridElements::Piece& PieceMovement::Piece() const {
  return Need<GridElements::Piece>();
}

void PieceMovement::InitializeMovement(std::shared_ptr<Grid::GridManager> gridManager,
                                       MovementConstraint movementConstraint, PieceStateType pieceStateType,
                                       Callback<> onItemClickedWhileMovementDisabled) {
  _gridManager = std::move(gridManager);
  _movementConstraint = movementConstraint;
  _onItemClickedWhileMovementDisabled = std::move(onItemClickedWhileMovementDisabled);
  _moveSpeed = Piece().moveSpeed;
  SetupRigidBody();
  OnStateChanged(pieceStateType);
  // Only a piece that starts out blocked, under ice for instance, has to hear of a later state.
  if (!_movementEnabled) {
    Piece().OnStateChanged.AddOnce(this, &PieceMovement::OnStateChanged);
  }
}

void PieceMovement::SetupRigidBody() {
  _body = Object().GetOrAdd<Engine::Body>();
  _body->isKinematic = true;
  _colliders.clear();
  for (Engine::BoxCollider* collider : Object().GetAllInChildren<Engine::BoxCollider>(true)) {
    // Triggers are left out, so SwitchCollidersOff doesn't touch them.
    if (!collider->isTrigger) {
      _colliders.emplace_back(collider);
    }
  }
}

// Once a piece may be moved, it always may.
void PieceMovement::OnStateChanged(PieceStateType state) {
  switch (state) {
    case PieceStateType::Plain:
    case PieceStateType::Scissor:
    case PieceStateType::KeyForLock:
    case PieceStateType::Star:
    case PieceStateType::HiddenColor:
      _movementEnabled = true;
      return;
    case PieceStateType::Ice:
    case PieceStateType::Lock:
    case PieceStateType::Rope:
    case PieceStateType::Screw:
      return;
  }
  // A state that is in neither group ends here, so a new one has to be sorted into the switch.
  throw Engine::OutOfRangeError("state");
}

// --- the drag ---

void PieceMovement::BeginDrag(Vector2 worldPos) {
  // The shake moves the piece, so it has to end before the position is read.
  _shake.Kill(true);
  _isDragging = true;
  _pickedUpAt = _targetPosition = _lastPlace = Object().Position().XY();
  // Keeps the piece from jumping under the finger: picked up at (2, 3) by a finger at (2.3, 2.9),
  // it has the offset (0.3, -0.1), and a finger at (4.3, 2.9) then aims it at (4, 3).
  _touchOffset = worldPos - _pickedUpAt;
  _body->isKinematic = false;
  Piece().ElementPickedUp();
}

void PieceMovement::ContinueDrag(Vector2 worldPos) {
  // The exit comes first: once the piece is on its way out, it mustn't get a new target.
  if (_isDragging && !CheckForPathToExit()) {
    AimAt(worldPos);
  }
}

void PieceMovement::AimAt(Vector2 worldPos) {
  _targetPosition = worldPos - _touchOffset;
  if (_movementConstraint == MovementConstraint::Horizontal) {
    _targetPosition.y = _pickedUpAt.y;
  } else if (_movementConstraint == MovementConstraint::Vertical) {
    _targetPosition.x = _pickedUpAt.x;
  }
}

void PieceMovement::FixedUpdate() {
  if (!_isDragging || !CanBeMoved()) {
    return;
  }
  const Vector2 place = _body->Position();
  // Each step covers a share of what is left: with a step of 0.02 s and a speed of 15 that is 0.3
  // of the way. The clamp keeps a high speed from overshooting.
  const float share = Engine::Clamp01(Engine::Time::FixedStep() * _moveSpeed);
  _body->MoveTo(Engine::Lerp(place, AimIntoGap(place), share));
  // Set after AimIntoGap, which compares the present place with the one before.
  _lastPlace = place;
}

// A finger is never quite in the middle of a lane. When the piece hangs at the corner of a gap into which it
// is pulled, it lines up with the gap instead of following the finger's other axis. Between two gaps the one
// counts towards which the finger is further from the cell: seen from the piece, they would take turns.
Vector2 PieceMovement::AimIntoGap(Vector2 place) const {
  const Vector2 pull = _targetPosition - place, moved = place - _lastPlace;
  const Vector2 origin = Piece().GridOrigin().XY();
  const Vector2 line{std::round(place.x - origin.x), std::round(place.y - origin.y)};
  // World y points up and rows count downwards, hence the minus here and the step of -1 for an
  // upward pull below.
  const Cell cell{static_cast<int>(line.x), static_cast<int>(-line.y)};
  auto isOpen = [&](Cell step) {
    const CellList& structure = Piece().Structure();
    return std::all_of(structure.begin(), structure.end(), [&](Cell offset) {
      return _gridManager->IsCellFreeForPieceToMove(Piece(), cell + step + offset);
    });
  };
  auto hangs = [](float wanted, float done, float aside) {
    // Sideways the finger must stay within half a cell, or it means another lane.
    return std::abs(wanted) > FirmPull && std::abs(done) < Standstill && std::abs(aside) < 0.5f;
  };
  const Vector2 way = _targetPosition - origin - line;
  const bool isUpright = std::abs(way.y) > std::abs(way.x);
  Vector2 target = _targetPosition;
  // With the origin at (0, 0), a piece stuck at (2.2, -3) and a target of (2.4, -1), the pull is
  // (0.2, 2) and the cell (2, 3). If the piece fits one row up, it aims at (2, -1) and slides into
  // the lane.
  if (isUpright && hangs(pull.y, moved.y, pull.x) && isOpen({0, pull.y > 0 ? -1 : 1})) {
    target.x = origin.x + line.x;
  } else if (!isUpright && hangs(pull.x, moved.x, pull.y) && isOpen({pull.x > 0 ? 1 : -1, 0})) {
    target.y = origin.y + line.y;
  }
  return target;
}

void PieceMovement::EndDrag() {
  // ContinueDrag may have sent the piece out already, or AboutToBeDestroyed ended the drag.
  if (!_isDragging) {
    return;
  }
  if (CanBeMoved()) {
    // Needs the body still under physics, so it comes before StopDragging. A piece that a power-up
    // has stopped skips this and the exit, and is only set down.
    FinishTheWay();
    if (CheckForPathToExit()) return;
  }
  StopDragging();
  SnapToGrid();
}

// A flick ends before the piece has caught up with the finger. Nothing else moves on the board.
void PieceMovement::FinishTheWay() {
  // Kept for SnapToGrid: these steps run within one call, and the glide should start where the
  // piece was last seen.
  _seenAt = Object().Position().XY();
  for (int i = 0; i < 3; ++i) {
    const Vector2 place = _body->Position();
    _body->MoveTo(AimIntoGap(place));
    Engine::Physics::Step(Engine::Time::FixedStep());
    // Lets AimIntoGap notice a standstill between these steps too.
    _lastPlace = place;
  }
}

void PieceMovement::StopDragging() {
  _isDragging = false;
  _body->isKinematic = true;
}

// --- where it stands ---

Cell PieceMovement::RoundedCell() const {
  const Vector3 place = Object().Position() - Piece().GridOrigin();
  // Halves go to the even neighbour.
  return {static_cast<int>(std::nearbyint(place.x)), static_cast<int>(std::nearbyint(-place.y))};
}

void PieceMovement::SnapToGrid() {
  const Cell cell = NearestFreeCell(RoundedCell());
  // Read before the body is moved. Emptying _seenAt keeps a later snap, such as one on the way
  // out, from gliding from an old place.
  const Vector2 before = std::exchange(_seenAt, std::nullopt).value_or(Object().Position().XY());
  _body->SetPosition(Grid::GridUtility::GridToWorld(cell, Piece().GridOrigin()).XY());
  GlideFrom(before);
  Piece().ElementSnappedToPosition(cell);
}

// The piece itself stands at its new place at once; what is seen of it follows.
void PieceMovement::GlideFrom(Vector2 place) {
  const Vector2 away = place - Object().Position().XY();
  // Shown at the old place at once, before the animation's first step. Seen at (2.6, -1.4) and set
  // down at (3, -1), the piece starts (-0.4, -0.4) away and closes that gap.
  Piece().ShowAwayFromPlace(away);
  _glide.Kill();
  _glide = Engine::Animate(this, away, Vector2(), GlideSeconds,
                           [this](Vector2 left) { Piece().ShowAwayFromPlace(left); });
}

// The colliders keep a piece where it may stand, so this is the wanted cell itself, unless something came
// onto the board beneath a lifted piece: then it goes back.
Cell PieceMovement::NearestFreeCell(Cell wanted) const {
  auto isFree = [&](Cell at) {
    const CellList& structure = Piece().Structure();
    return std::all_of(structure.begin(), structure.end(), [&](Cell offset) {
      const Grid::GridCell* cell = _gridManager->GetCell(at + offset);
      // A cell off the board is null and counts as taken.
      return cell && (cell->PieceType == GridObjectType::None || cell->PieceType == GridObjectType::Empty ||
                      cell->PieceType == GridObjectType::InGameObstacle);
    });
  };
  for (Cell cell : {wanted, Piece().GridPosition()}) {
    if (isFree(cell)) return cell;
  }
  Cell nearest = wanted;
  int shortest = std::numeric_limits<int>::max();
  for (const Grid::GridCell& cell : _gridManager->GetCells()) {
    const int distance = std::abs(cell.position.x - wanted.x) + std::abs(cell.position.y - wanted.y);
    // Distance is counted in columns plus rows: from (3, 1) to (5, 2) it is 3. Among equals the
    // first in the grid's order wins, and if the piece fits nowhere, the wanted cell is returned.
    if (distance < shortest && isFree(cell.position)) {
      nearest = cell.position;
      shortest = distance;
    }
  }
  return nearest;
}

// --- the way out ---

bool PieceMovement::CheckForPathToExit() {
  GridElements::Piece& piece = Piece();
  if (piece.StateType() == PieceStateType::HiddenColor ||
      piece.ElementColor() == ElementColor::BlockedPiece) {
    return false;
  }
  // Goes by the rounded cell, so an exit can take the piece before it stands exactly in front of
  // it.
  const CellList covered = Utilities::GetStructureCellsInPosition(RoundedCell(), piece.Structure());
  for (Cell cell : covered) {
    if (!_gridManager->IsCellPathToExit(cell)) {
      continue;
    }
    for (const Ref<GridElements::Exit>& exit : _gridManager->GetPathsToExit(cell)) {
      if (exit && Utilities::CheckIfPieceCanExit(piece, covered, *exit, *_gridManager)) {
        MoveThroughExit(*exit);
        return true;
      }
    }
  }
  return false;
}

void PieceMovement::MoveThroughExit(GridElements::Exit& exit) {
  StopDragging();
  SwitchCollidersOff();
  _movementEnabled = false;
  // Comes before the piece's own exit move, which thus starts from a whole cell.
  SnapToGrid();
  Piece().MoveThroughExit(exit);
}

void PieceMovement::SwitchCollidersOff() {
  for (const Ref<Engine::BoxCollider>& collider : _colliders) {
    if (collider) {
      collider->SetEnabled(false);
    }
  }
}

void PieceMovement::AboutToBeDestroyed() {
  // Unlike EndDrag, this doesn't snap: the piece stays where it is.
  _aboutToBeDestroyed = true;
  if (_isDragging) {
    StopDragging();
  }
  SwitchCollidersOff();
}

// --- refusals and power-ups ---

void PieceMovement::ElementTriedToMoveWhileMovementDisabled() {
  if (_powerUpStarted || Piece().StateType() == PieceStateType::Screw) {
    return;
  }
  const float x = Engine::Random::Range(0.02f, 0.1f);
  const float y = Engine::Random::Range(0.02f, 0.1f);
  // Ends a shake still running, so that quick taps don't add up.
  _shake.Kill(true);
  _shake = ShakePosition(Object(), 0.2f, {x, y, 0}, {.vibrato = 20, .randomness = 0, .fadeOut = true});
  Puzzle::PlayRefusal();
  _onItemClickedWhileMovementDisabled();
}

void PieceMovement::OnPowerUpStarted() {
  // Kept apart from _movementEnabled, so that a blocked piece is still blocked when the power-up
  // is over.
  _powerUpStarted = true;
}

void PieceMovement::OnPowerUpFinished(bool) {
  _powerUpStarted = false;
}

}  // namespace RUV::Core::Movement

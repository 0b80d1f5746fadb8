/*
 * Decides whether the board is blocked, that is, whether no piece free to leave fits an exit, and
 * shows or hides the out-of-moves hint to match. CheckForLockedBoard decides from the pairs of
 * piece and exit, and sets the state that TellWhenStuck reads when the player lets go of a piece.
 * OpenGates changes the exits and then has the decision made anew.
 */
#include <algorithm>

#include "puzzle/LevelController.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/Piece.h"

namespace RUV::Core {

namespace {

// One piece appears once for each exit that fits: two pieces that both fit two exits give four
// pairs. Refs are followed unchecked, so both lists must hold living elements.
std::vector<LevelController::PieceAndExit> PairsThat(const auto& pieces, const auto& exits, auto fit) {
  std::vector<LevelController::PieceAndExit> pairs;
  for (const auto& piece : pieces) {
    for (const auto& exit : exits) {
      if (fit(*piece, *exit)) pairs.emplace_back(piece, exit);
    }
  }
  return pairs;
}

}  // namespace

void LevelController::CheckForLockedBoard() {
  // With only blockers left, or no pieces, nothing waits for an exit, so the board doesn't count
  // as blocked.
  const bool hasPiecesToFree =
      std::any_of(_piecesDictionary.begin(), _piecesDictionary.end(),
                  [](const auto& piece) { return piece->ElementColor() != ElementColor::BlockedPiece; });
  if (_isCleared || !hasPiecesToFree || !IsBoardLocked()) {
    ExitBlockedState();  // it may have been found blocked while a power-up was still on its way
    return;
  }
  // Listeners run before the state changes, and again at each check that still finds the board
  // blocked.
  OnBoardBlocked();
  EnterBlockedState();
}

// The ways to the exits don't count: only whether some exit would take some piece.
bool LevelController::IsBoardLocked() const {
  return GetAllPiecesThatCanFitExit().empty();
}

std::vector<Ref<GridElements::Piece>> LevelController::GetPiecesThatMayLeave() const {
  std::vector<Ref<GridElements::Piece>> free;
  std::copy_if(_piecesDictionary.begin(), _piecesDictionary.end(), std::back_inserter(free),
               [](const auto& piece) {
                 // These pieces can't leave yet even where an exit would fit, so they don't keep a
                 // board from being blocked.
                 switch (piece->StateType()) {
                   case PieceStateType::Lock:
                   case PieceStateType::Ice:
                   case PieceStateType::HiddenColor:
                   case PieceStateType::Rope:
                   case PieceStateType::Screw:
                     return false;
                   default:
                     return piece->ElementColor() != ElementColor::BlockedPiece;
                 }
               });
  return free;
}

std::vector<LevelController::PieceAndExit> LevelController::GetAllPiecesThatCanFitExit() const {
  return PairsThat(GetPiecesThatMayLeave(), _exitsDictionary,
                   [](auto& piece, auto& exit) { return Utilities::PieceCanFitsExit(piece, exit); });
}

std::vector<LevelController::PieceAndExit> LevelController::GetAllPiecesThatCarryingPieceCanFitExit() const {
  return PairsThat(GetPiecesThatMayLeave(), _exitsDictionary, [](auto& piece, auto& exit) {
    return piece.IsCarrying() && Utilities::CarryingPieceCanFitExit(piece, exit);
  });
}

void LevelController::EnterBlockedState() {
  _inBlockedState = true;
  if (outOfMovesPopup) outOfMovesPopup->Show();
}

void LevelController::ExitBlockedState() {
  _inBlockedState = false;
  if (outOfMovesPopup) outOfMovesPopup->Hide();
}

bool LevelController::HasGates() const {
  return std::ranges::any_of(_exitsDictionary, [](const auto& exit) { return exit->HasBlockingLoop(); });
}

void LevelController::OpenGates() {
  for (const auto& exit : _exitsDictionary) {
    exit->DestroyMetallicGate();
  }
  // Has to follow the loop, so that the exits are judged with their gates gone.
  CheckForLockedBoard();
}

void LevelController::TellWhenStuck(GridElements::Piece&) {
  if (_inBlockedState && !_wayOutWasShown) OnStuck();
}

}  // namespace RUV::Core

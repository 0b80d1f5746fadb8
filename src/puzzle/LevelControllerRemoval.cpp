/*
 * Takes pieces off the board and decides when the level is over. Exits and power-ups both lead to
 * RemovePieceFromDictionary, which counts the piece as removed, frees a carried one and passes on
 * the colours that remain. Two counts run against _totalNumberOfPieces: removed pieces clear the
 * board in AnnounceIfCleared, destroyed pieces end the level in OnPieceDestroyed. Blockers are
 * left out of both.
 */
#include <algorithm>
#include <utility>

#include "puzzle/LevelController.h"
#include "puzzle/elements/Crate.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/exiting/PieceExitController.h"
#include "puzzle/movement/PieceInputManager.h"

namespace RUV::Core {

namespace {

constexpr float SlideSeconds = 0.7f;

}  // namespace

void LevelController::RemovePieceThroughExit(GridElements::Piece& piece, GridElements::Exit& exit,
                                             Callback<> onComplete) {
  RemovePieceFromDictionary(piece, &exit, true);
  _pieceInputManager->ExitPiece(piece);
  pieceExitController->ExitPiece(piece, exit, SlideSeconds, std::move(onComplete), *_levelGrid);
  AnnounceIfCleared();
}

// A bomb makes fragments of its own.
void LevelController::RemovePieceFromPowerUp(GridElements::Piece& piece, PowerUpType powerUp) {
  RemovePieceFromDictionary(piece, nullptr, powerUp != PowerUpType::Bomb);
}

void LevelController::RemovePieceFromDictionary(GridElements::Piece& piece, GridElements::Exit* exit,
                                                bool alsoSpawnCarriedPiece) {
  const auto found = std::find(_piecesDictionary.begin(), _piecesDictionary.end(), &piece);
  if (found != _piecesDictionary.end()) {
    _piecesDictionary.erase(found);
  }
  _hasAllItsPieces = false;
  _piecesRemoved += piece.ElementColor() != ElementColor::BlockedPiece;
  std::erase_if(_levelBounds, [&](const auto& element) { return element == &piece; });
  OnPieceRemovedFromBoard(piece, exit);
  if (alsoSpawnCarriedPiece && piece.IsCarrying()) {
    // The freed piece takes over the carrier's cell, shape, rotation and movement constraint;
    // everything else stays at its default.
    PieceConfiguration carried;
    carried.color = piece.CarryingPieceColor();
    carried.position = piece.GridPosition();
    carried.shape = piece.Shape();
    carried.rotation = piece.Rotation();
    carried.movementConstraint = piece.MovementConstraint();
    SpawnPiece(carried);
    // As long as a blocker held it, it didn't have to leave; nor does it once the level is won.
    if (!_isCleared && piece.ElementColor() == ElementColor::BlockedPiece &&
        carried.color != ElementColor::BlockedPiece) {
      ++_totalNumberOfPieces;
    }
  }
  // Comes after the spawn, so that the freed piece can be among the remaining colours.
  OnPieceRemovedAndBoardUpdated(piece, exit, GetRemainingElementColorsOnTheBoard());
}

// Once the removal is through, with all that a power-up has still to tell.
void LevelController::AnnounceIfCleared() {
  // The flag is set before OnBoardCleared runs, so the board is announced once, even if that call
  // leads back here.
  if (_piecesRemoved >= _totalNumberOfPieces && !std::exchange(_isCleared, true)) OnBoardCleared();
}

std::vector<RemainingColor> LevelController::GetRemainingElementColorsOnTheBoard() const {
  std::vector<RemainingColor> colors;
  for (const auto& piece : _piecesDictionary) {
    if (piece->ElementColor() != ElementColor::BlockedPiece) {
      colors.push_back({piece->ElementColor(), piece->HasStar()});
    }
  }
  // A second loop, as a blocker is left out above while the piece it carries still counts. A red
  // piece with a star that carries blue gives red and blue, both with the star.
  for (const auto& piece : _piecesDictionary) {
    if (piece->IsCarrying()) {
      colors.push_back({piece->CarryingPieceColor(), piece->HasStar()});
    }
  }
  for (const auto& crate : _cratesDictionary) {
    for (const PieceConfiguration& hidden : crate->GetBlockingPieceConfigurations()) {
      colors.push_back({hidden.color, hidden.hasStar});
      if (hidden.isCarrying) {
        colors.push_back({hidden.carryingPieceColor, hidden.hasStar});
      }
    }
  }
  return colors;
}

void LevelController::OnPieceDestroyed(GridElements::Piece& piece) {
  if (piece.ElementColor() != ElementColor::BlockedPiece) {
    ++_piecesDestroyed;
  }
  // With a total of 3, the first two coloured pieces lead to the check for a locked board and the
  // third finishes the level.
  if (_piecesDestroyed < _totalNumberOfPieces) {
    CheckForLockedBoard();
  } else {
    OnLevelFinished(true);
  }
}

}  // namespace RUV::Core

/*
 * Runs the hammer, magnet and bomb from aiming to impact. A start method gives the input manager a
 * handler; once a piece is picked, the handler marks its targets as started, leaves the aiming
 * mode and passes a callback to the effect, or calls it at once when there is no effect. Hammer
 * and bomb do their damage inside that callback through Hit, whereas the magnet applies its power
 * first and uses the callback to finish.
 */
#include <algorithm>

#include "engine/draw/Camera.h"
#include "puzzle/LevelController.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/grid/GridUtility.h"
#include "puzzle/levels/PieceStructureSolver.h"
#include "puzzle/levels/PieceStructures.h"
#include "puzzle/movement/PieceInputManager.h"

namespace RUV::Core {

using GridElements::Piece;

namespace {

// Only free pieces are bombed, so their ice, locks, hidden colours and screws are gone for good.
PieceConfiguration MakeFragment(const Piece& piece, const PiecePlacement& placement) {
  PieceConfiguration fragment = piece.Configuration();
  fragment.color = piece.ElementColor();
  fragment.shape = placement.Shape;
  fragment.rotation = placement.Rotation;
  const CellRect covered =
      Utilities::GetStructureRect(PieceStructures::GetStructure(placement.Shape, placement.Rotation));
  // The cells of a structure need not begin at (0, 0), so the corner of their rectangle is taken
  // off. With the placement at (3, 4) and a corner of (1, 0) the anchor is (2, 4), and the cells
  // start at (3, 4) again.
  fragment.position = placement.Position - covered.Corner();
  fragment.iceCount = fragment.lockCount = fragment.hiddenColorCount = 0;
  fragment.ropes.clear();
  return fragment;
}

}  // namespace

// --- aiming ---

void LevelController::StartPowerUpHammer(Callback<> onPowerUpFinished) {
  EnterPowerUpMode(PowerUpType::Hammer, &LevelController::StartHammer, std::move(onPowerUpFinished));
}

void LevelController::StartPowerUpMagnet(Callback<> onPowerUpFinished) {
  EnterPowerUpMode(PowerUpType::Magnet, &LevelController::StartMagnet, std::move(onPowerUpFinished));
}

void LevelController::StartPowerUpBomb(Callback<> onPowerUpFinished) {
  for (const auto& piece : _piecesDictionary) {
    piece->EnterPowerUpMode(PowerUpType::Bomb);
  }
  EnterPowerUpMode(PowerUpType::Bomb, &LevelController::StartBomb, std::move(onPowerUpFinished));
}

void LevelController::EnterPowerUpMode(PowerUpType powerUp, void (LevelController::*start)(Piece&, Cell),
                                       Callback<> onPowerUpFinished) {
  _onPowerUpFinished = std::move(onPowerUpFinished);
  _pieceInputManager->EnterPowerUpMode({this, start}, powerUp);
  ExitBlockedState();
}

void LevelController::CancelPowerUpMode() {
  // Emptied first, since ExitPowerUpMode would otherwise report a cancelled power-up as finished.
  _onPowerUpFinished = {};
  CheckForLockedBoard();
  ExitPowerUpMode();
}

// The handlers call this before their effect, so the stored callback marks the end of aiming, not
// of the effect.
void LevelController::ExitPowerUpMode() {
  for (const auto& piece : _piecesDictionary) {
    piece->ExitPowerUpMode();
  }
  _pieceInputManager->ExitPowerUpMode();
  _onPowerUpFinished();
}

int LevelController::GetNumberOfApplicablePieces(PowerUpType powerUp) const {
  return static_cast<int>(
      std::count_if(_piecesDictionary.begin(), _piecesDictionary.end(),
                    [&](const auto& piece) { return piece->IsApplicableForPowerUp(powerUp); }));
}

// --- what all have in common ---

// While an effect plays its target may leave: another power-up takes it, or the board is reset.
bool LevelController::IsOnBoard(const Ref<Piece>& piece) const {
  return piece &&
         std::find(_piecesDictionary.begin(), _piecesDictionary.end(), piece) != _piecesDictionary.end();
}

void LevelController::Hit(const Ref<Piece>& piece, PowerUpType powerUp) {
  piece->ApplyPowerUp(powerUp);
  AnnounceIfCleared();
  piece->PowerUpFinished(powerUp);
  if (IsOnBoard(piece)) {
    CheckForLockedBoard();  // it only lost a layer: perhaps that was of no help
  }
}

// --- hammer ---

void LevelController::DebugStartHammer(Piece& selectedPiece) {
  StartHammer(selectedPiece, selectedPiece.GridPosition());
}

void LevelController::StartHammer(Piece& selectedPiece, Cell) {
  const Ref<Piece> piece = selectedPiece;
  piece->PowerUpStarted(PowerUpType::Hammer);
  ExitPowerUpMode();
  Strike(piece, hammerEffect);
}

void LevelController::Strike(const Ref<Piece>& piece, const Ref<IHammerEffect>& effect) {
  // The piece is looked up again when the effect lands; if it has left by then, the strike does
  // nothing.
  const Callback<> strike(this, [this, piece] {
    if (IsOnBoard(piece)) {
      Hit(piece, PowerUpType::Hammer);
    }
  });
  if (effect && IsOnBoard(piece)) {
    effect->PlayHammerEffect(*piece, strike, _gameplayCamera->Object());
  } else {
    strike();
  }
}

// --- magnet ---

void LevelController::StartMagnet(Piece& selectedPiece, Cell) {
  std::vector<Ref<Piece>> targets;
  // Works on a list of its own, because removals erase from _piecesDictionary and would upset a
  // loop over it.
  std::copy_if(_piecesDictionary.begin(), _piecesDictionary.end(), std::back_inserter(targets),
               [&](const auto& piece) { return piece->ElementColor() == selectedPiece.ElementColor(); });
  std::stable_sort(targets.begin(), targets.end(),
                   [](const auto& one, const auto& other) { return one->StateType() < other->StateType(); });
  for (const auto& target : targets) {
    target->PowerUpStarted(PowerUpType::Magnet);
  }
  // A second loop, so that every target has been told of the start before the first one is
  // changed.
  for (const auto& target : targets) {
    target->ApplyPowerUp(PowerUpType::Magnet);
  }
  std::vector<Ref<Piece>> pulled;
  std::copy_if(targets.begin(), targets.end(), std::back_inserter(pulled),
               [](const auto& target) { return target->MarkedToBeDestroyedFromPowerUp(); });
  ExitPowerUpMode();
  AnnounceIfCleared();

  const Callback<> letGo(this, [this, targets, hasPulled = !pulled.empty()] {
    for (const auto& target : targets) {
      if (target) {
        target->PowerUpFinished(PowerUpType::Magnet);
      }
    }
    // OnPieceDestroyed makes this check for a destroyed piece; with none pulled it has to be made
    // here.
    if (!hasPulled) {
      CheckForLockedBoard();
    }
  });
  if (magnetEffectController) {
    magnetEffectController->PlayMagnetEffect(letGo, pulled);
  } else {
    letGo();
  }
}

// --- bomb ---

void LevelController::StartBomb(Piece& selectedPiece, Cell cell) {
  const Ref<Piece> piece = selectedPiece;
  // Taken down before the effect, in board cells, so the fragments fill what the piece covered
  // when it was picked.
  const CellList cells = Utilities::GetStructureCellsInPosition(piece->GridPosition(), piece->Structure());
  piece->PowerUpStarted(PowerUpType::Bomb);
  ExitPowerUpMode();
  const Callback<> explode(this, [this, piece, cell, cells] {
    if (IsOnBoard(piece)) {
      // Fragments come first, so the total has grown before Hit compares the counts. With 4 of 5
      // pieces gone and one fragment spawned, removing the bombed piece gives 5 of 6 and the level
      // goes on; the other way round the board would be cleared at 5 of 5.
      DestroyPieceAndSpawnNewOne(*piece, cell, cells);
      Hit(piece, PowerUpType::Bomb);
    }
  });
  if (bombEffectController && IsOnBoard(piece)) {
    bombEffectController->PlayBombEffect(piece->ElementColor(),
                                         Grid::GridUtility::GridToWorld(cell, piece->GridOrigin()), explode,
                                         _gameplayCamera->Object());
  } else {
    explode();
  }
}

// What the bomb leaves of a piece becomes as few new pieces as possible.
void LevelController::DestroyPieceAndSpawnNewOne(const Piece& selectedPiece, Cell cell,
                                                 const CellList& structuredCells) {
  if (structuredCells.size() == 1) {
    return;
  }
  CellList remaining = structuredCells;
  std::erase(remaining, cell);
  for (const PiecePlacement& placement : PieceStructureSolver::FindMinimumCover(remaining)) {
    SpawnPiece(MakeFragment(selectedPiece, placement));
    // Blockers are left out of the removed count too, so their fragments must not raise the total.
    if (selectedPiece.ElementColor() != ElementColor::BlockedPiece) {
      ++_totalNumberOfPieces;
    }
  }
}

}  // namespace RUV::Core

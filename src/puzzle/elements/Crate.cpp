/*
 * Covers a group of cells with tiles and counts the pieces that leave the board. Initialize builds
 * tiles and colliders from one structure, then subscribes to the level's removals. Each removal
 * first changes the hidden pieces' records, then lowers the count, and at zero Break frees the
 * cells and hands the crate to its owner's callback. The owner can read the changed records there,
 * as the crate is destroyed only afterwards.
 */
#include "puzzle/elements/Crate.h"

#include <algorithm>

#include "engine/draw/WorldLabel.h"
#include "engine/motion/Moves.h"
#include "engine/physics/BoxCollider.h"
#include "puzzle/SolidCells.h"
#include "puzzle/effects/PlaySound.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/levels/PieceStructures.h"
#include "puzzle/tiles/SuperCell.h"

namespace RUV::Core::GridElements {

void Crate::Initialize(ILevelController& levelController, std::shared_ptr<Grid::GridManager> manager,
                       Vector3 origin, const CrateConfiguration& crateConfiguration,
                       Callback<Crate&> onCrateDestroyed,
                       std::vector<PieceConfiguration> blockingPieceConfigurations,
                       const Grid::GridManager& gridManagerInitial) {
  const CellList structure =
      PieceStructures::GetStructure(crateConfiguration.shape, crateConfiguration.rotation, false);
  MakeTiles(crateConfiguration, structure, gridManagerInitial);
  SolidCells::Add(Object(), structure);
  GridElementBase::Initialize(crateConfiguration, std::move(manager), origin, structure, {});
  _blockingPieceConfigurations = std::move(blockingPieceConfigurations);
  _levelController = levelController;
  _onCrateDestroyed = std::move(onCrateDestroyed);
  _blockCount = crateConfiguration.blockCount;
  ShowBlocksLeft();
  // Subscribed last, when the count and the hidden records that OnPieceRemoved changes are in
  // place.
  levelController.OnPieceRemovedFromBoard.Add(this, &Crate::OnPieceRemoved);
}

void Crate::MakeTiles(const CrateConfiguration& record, const CellList& structure,
                      const Grid::GridManager& gridManagerInitial) {
  _cratePieces.clear();
  for (Cell offset : structure) {
    auto& tile = Engine::Instantiate<SuperCell>(crateTilePrefab, modelsParent);
    // Rows count downwards while y points up: the cell at offset (1, 2) stands at (1, -2).
    tile.Object().SetLocalPosition({static_cast<float>(offset.x), static_cast<float>(-offset.y), 0});
    tile.Object().SetLocalScale(1);
    tile.EnforceRules(gridManagerInitial, record.position + offset, record, Utilities::CheckRuleForCrates);
    _cratePieces.emplace_back(tile);
  }
}

Vector3 Crate::GetMidPoint() const {
  Vector3 sum;
  for (const auto& tile : _cratePieces) {
    sum += tile->GetMidPoint().Position();
  }
  // The mean of the tiles' middles: two at x 0 and x 1 give 0.5. The lower bound of 1 avoids a
  // division by zero before there are tiles.
  return sum / static_cast<float>(std::max<std::size_t>(_cratePieces.size(), 1));
}

// Only its look shakes: the walls that pieces slide along stay.
void Crate::RefuseTouch() {
  // The last shake is ended first, so that quick taps don't have two of them moving modelsParent.
  _shake.Kill(true);
  _shake = Engine::ShakePosition(*modelsParent, 0.2f, {0.06f, 0.03f, 0},
                                 {.vibrato = 20, .randomness = 0, .fadeOut = true});
  Puzzle::PlayRefusal();
}

// The hidden pieces feel it as if they stood on the board.
void Crate::OnPieceRemoved(Piece& pieceRemoved, Exit*) {
  for (PieceConfiguration& hidden : _blockingPieceConfigurations) {
    // One screwdriver takes at most one rope off each hidden piece: red, blue, red becomes blue,
    // red.
    if (pieceRemoved.StateType() == PieceStateType::Scissor) {
      const auto screw = std::find_if(hidden.ropes.begin(), hidden.ropes.end(), [&](const auto& rope) {
        return rope.color == pieceRemoved.GetScissorColor();
      });
      if (screw != hidden.ropes.end()) {
        hidden.ropes.erase(screw);
      }
    } else if (pieceRemoved.StateType() == PieceStateType::KeyForLock && hidden.lockCount > 0) {
      --hidden.lockCount;
    }
  }
  // Every removal counts, whatever the piece. A count of 3 shows 2, then 1, and the third removal
  // breaks the crate. The records above are changed first, so that this last removal is in them
  // too.
  if (--_blockCount <= 0) {
    Break();
  } else {
    ShowBlocksLeft();
  }
}

// Its cells are free before the pieces come out: what they don't cover is floor.
void Crate::Break() {
  // From here on removals no longer count, so the crate can't break a second time.
  _levelController->OnPieceRemovedFromBoard.Remove(this, &Crate::OnPieceRemoved);
  UnregisterSelf();
  // Switched off before the callback, which would otherwise run with the crate's walls still
  // solid.
  for (auto* collider : Object().GetAll<Engine::BoxCollider>()) {
    collider->SetEnabled(false);
  }
  _onCrateDestroyed(*this);
  Engine::Destroy(&Object());
}

void Crate::ShowBlocksLeft() {
  if (txtBlocksLeft) {
    txtBlocksLeft->text = std::to_string(_blockCount);
  }
}

}  // namespace RUV::Core::GridElements

/*
 * Finds the movement component of the piece on a board cell.
 */
#include "engine/base/Errors.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/grid/GridManager.h"
#include "puzzle/movement/PieceMovement.h"

namespace RUV::Core::Grid {

Movement::PieceMovement* GridManager::GetPieceAtCell(Cell cell) const {
  // GetCell, not Find: cells beyond the board never give a piece.
  const GridCell* found = GetCell(cell);
  if (!found || found->PieceType != GridObjectType::Piece || !found->Owner) {
    return nullptr;
  }
  if (auto* piece = dynamic_cast<GridElements::Piece*>(found->Owner.Get())) {
    return piece->Get<Movement::PieceMovement>();
  }
  // Reached when a cell is marked as a piece but its owner isn't one.
  throw Engine::InvalidCastError();
}

}  // namespace RUV::Core::Grid

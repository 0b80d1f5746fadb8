/*
 * Decides whether a piece may leave through an exit. CheckIfPieceCanExit is the full test for a
 * piece on given cells: colour, star, an open exit, the exit's span and last a free corridor from
 * the piece to the exit. PieceCanFitsExit and CarryingPieceCanFitExit ask about colour, star and
 * openness alone, wherever the piece lies.
 */
#include <algorithm>

#include "engine/base/Log.h"
#include "puzzle/Utilities.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/Piece.h"

namespace RUV::Core {
namespace {

bool Contains(const CellList& cells, Cell cell) {
  return std::ranges::find(cells, cell) != cells.end();
}

// One-sided: a star piece needs a star exit, but other pieces may use a star exit too.
bool LacksStar(const GridElements::Piece& piece, const GridElements::Exit& exit) {
  return piece.StateType() == PieceStateType::Star && !exit.hasStar();
}

// Whether the piece lies wholly within the exit's rows or columns.
bool IsWithinSpan(const CellList& occupiedCells, const GridElements::Exit& exit) {
  const CellRect area = Utilities::GetStructureRect(occupiedCells);
  const Cell start = exit.GridPosition();
  switch (exit.ExitType()) {
    case ExitTypes::Left:
    case ExitTypes::Right:
      // An exit at y = 2 with length 3 spans rows 2 to 4. A piece at y = 3 fits with height 2, as
      // 5 <= 5, but not with height 3.
      return start.y <= area.y && area.y + area.height <= start.y + exit.ExitLength();
    case ExitTypes::Top:
    case ExitTypes::Bottom:
      return start.x <= area.x && area.x + area.width <= start.x + exit.ExitLength();
  }
  return false;
}

}  // namespace

Cell Utilities::StepTowards(ExitTypes exitType) {
  switch (exitType) {
    case ExitTypes::Left:
      return {-1, 0};
    case ExitTypes::Right:
      return {1, 0};
    case ExitTypes::Top:
      return {0, -1};
    case ExitTypes::Bottom:
      return {0, 1};
  }
  return {};
}

bool Utilities::CheckIfPieceCanExit(const GridElements::Piece& piece, const CellList& occupiedCells,
                                    const GridElements::Exit& exit, const Grid::GridManager& gridManager) {
  return exit.ElementColor() == piece.ElementColor() && !LacksStar(piece, exit) &&
         exit.ExitIsAllowingPiecesToGoThrough() && IsWithinSpan(occupiedCells, exit) &&
         CorridorCheck(piece, occupiedCells, exit, gridManager);
}

bool Utilities::CorridorCheck(const GridElements::Piece& piece, const CellList& occupiedCells,
                              const GridElements::Exit& exit, const Grid::GridManager& gridManager) {
  return std::ranges::all_of(GetExitFacingCells(occupiedCells, exit.ExitType()), [&](Cell start) {
    return IsCorridorClear(piece, start, occupiedCells, exit, gridManager);
  });
}

CellList Utilities::GetExitFacingCells(const CellList& occupiedCells, ExitTypes exitType) {
  CellList facing;
  for (Cell cell : occupiedCells) {
    // A cell faces the exit when its neighbour on that side is not the piece's own. For an exit on
    // the right, cells (0, 0), (1, 0) and (0, 1) give (1, 0) and (0, 1).
    if (!Contains(occupiedCells, cell + StepTowards(exitType))) {
      facing.push_back(cell);
    }
  }
  return facing;
}

bool Utilities::IsCorridorClear(const GridElements::Piece& piece, Cell startCell,
                                const CellList& occupiedCells, const GridElements::Exit& exit,
                                const Grid::GridManager& gridManager) {
  const Cell step = StepTowards(exit.ExitType()), line = exit.GridPosition();
  // Multiplying by the step makes the distance positive on either side. From x = 2 to a left exit
  // at x = -1 it is 3, so the loop tests x = 1 and x = 0 and stops short of the exit's own cell.
  const int length = step.x != 0 ? (line.x - startCell.x) * step.x : (line.y - startCell.y) * step.y;
  Cell cell = startCell;
  for (int i = 1; i < length; ++i) {
    cell = cell + step;
    if (!IsCellFreeOrOccupiedByPiece(piece, cell, occupiedCells, gridManager)) {
      return false;
    }
  }
  return true;
}

bool Utilities::IsCellFreeOrOccupiedByPiece(const GridElements::Piece& piece, Cell corridorCell,
                                            const CellList& occupiedCells,
                                            const Grid::GridManager& gridManager) {
  // The piece moves as a whole, so its own cells never bar the way, even across a gap in its
  // shape.
  return Contains(occupiedCells, corridorCell) || gridManager.IsCellFreeForPieceToMove(piece, corridorCell);
}

bool Utilities::PieceCanFitsExit(const GridElements::Piece& piece, const GridElements::Exit& exit) {
  return exit.ExitIsAllowingPiecesToGoThrough() && piece.ElementColor() == exit.ElementColor() &&
         !LacksStar(piece, exit);
}

bool Utilities::CarryingPieceCanFitExit(const GridElements::Piece& piece, const GridElements::Exit& exit) {
  // A piece without a load has no carried colour to compare, so the call is logged as an error and
  // answered with false.
  if (!piece.IsCarrying()) {
    Engine::Log::Error("CarryingPieceCanFitsExit called on a piece that is not carrying another piece.");
    return false;
  }
  return exit.ExitIsAllowingPiecesToGoThrough() && piece.CarryingPieceColor() == exit.ElementColor() &&
         !LacksStar(piece, exit);
}

}  // namespace RUV::Core

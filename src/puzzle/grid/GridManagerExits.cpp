/*
 * Answers which cells lead to an exit and which a piece may enter, for cells on the board and
 * registered ones beyond it.
 */
#include <algorithm>

#include "engine/base/Errors.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/grid/GridManager.h"

namespace RUV::Core::Grid {

void GridManager::RegisterPathToExit(GridElements::Exit& exit) {
  // One step back from the exit: a right exit at (5, 2) with offsets (0, 0) and (0, 1) is noted on
  // (4, 2) and (4, 3).
  const Cell inFront = exit.GridPosition() - Utilities::StepTowards(exit.ExitType());
  for (Cell offset : exit.Structure()) {
    auto& paths = FindOrAdd(inFront + offset).PathsToExit;
    // Registering an exit twice notes it once.
    if (std::none_of(paths.begin(), paths.end(), [&](const auto& path) { return path.Get() == &exit; })) {
      paths.emplace_back(&exit);
    }
  }
}

bool GridManager::IsCellPathToExit(Cell cell) const {
  const GridCell* found = Find(cell);
  return found && !found->PathsToExit.empty();
}

const std::vector<Ref<GridElements::Exit>>& GridManager::GetPathsToExit(Cell cell) const {
  // A known cell without exits gives an empty list; only an unknown one throws.
  if (const GridCell* found = Find(cell)) {
    return found->PathsToExit;
  }
  throw Engine::KeyNotFoundError("(" + std::to_string(cell.x) + ", " + std::to_string(cell.y) + ")");
}

bool GridManager::IsCellFreeForPieceToMove(const GridElements::Piece& piece, Cell cell) const {
  const GridCell* found = Find(cell);
  // The owner isn't compared, so a piece still registered here blocks itself and must be lifted
  // first.
  if (!found || found->PieceType == GridObjectType::None || found->PieceType == GridObjectType::Empty) {
    return true;
  }
  if (found->PieceType != GridObjectType::InGameObstacle) {
    return false;
  }
  // Reads the record, not the owner, which may be absent.
  auto* gate = dynamic_cast<const InGameObstacleConfiguration*>(found->OwnerConfiguration.get());
  return gate && gate->color == piece.ElementColor();
}

}  // namespace RUV::Core::Grid

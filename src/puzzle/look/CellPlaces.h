#pragma once

#include "engine/base/Math.h"
#include "puzzle/levels/Cell.h"

namespace Puzzle::Look {

// Places on a shape in the world's directions, from the upper left corner of its cell (0, 0).
Engine::Vector3 MiddleOf(Cell cell);
Engine::Vector3 CenterOf(const CellList& cells);
// Where an icon lies well: the centre when the shape is solid there, else the middle of the nearest cell.
Engine::Vector3 IconPlace(const CellList& cells);
// Where a badge hides at most one symbol: between four cells, else on the one nearest to the centre.
Engine::Vector3 BadgePlace(const CellList& cells);

}  // namespace Puzzle::Look

#pragma once

#include <optional>
#include <vector>

#include "puzzle/levels/PiecePlacement.h"

namespace Puzzle {

// Expresses a set of cells as pieces of the shape table. The order of search is fixed, so equal questions get
// equal answers. Positions are corners of bounding rectangles.
class PieceStructureSolver {
 public:
  // The fewest pieces that together cover exactly these cells, in the order of placing.
  static std::vector<PiecePlacement> FindMinimumCover(const CellList& structure);
  // The one shape and turn that has exactly these cells; InvalidOperationError when there is none.
  static PiecePlacement FindExactCover(const CellList& structure);
};

}  // namespace Puzzle

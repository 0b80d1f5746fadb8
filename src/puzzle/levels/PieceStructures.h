#pragma once

#include <array>
#include <span>

#include "puzzle/levels/Cell.h"
#include "puzzle/levels/Vocabulary.h"

namespace Puzzle {

// The cells that a piece or crate covers, for every shape and turn. The order of shapes, turns and cells
// decides which of several equal answers the cover solver gives, so it stays as it is.
class PieceStructures {
 public:
  struct Turn {
    PieceRotation rotation;
    CellList cells;  // offsets from the anchor, which is always among them
  };
  struct Shape {
    PieceShape shape;
    std::array<Turn, 4> turns;
  };

  // A copy that the caller may change; empty, with a logged error, for what isn't in the table.
  static CellList GetStructure(PieceShape shape, PieceRotation rotation, bool isPiece = true);
  // The table's own cells; nullptr for what isn't in it.
  static const CellList* FindStructure(PieceShape shape, PieceRotation rotation);
  static std::span<const Shape> AllStructures();
};

}  // namespace Puzzle

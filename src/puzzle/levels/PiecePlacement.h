#pragma once

#include "puzzle/levels/Cell.h"
#include "puzzle/levels/Vocabulary.h"

namespace Puzzle {

// A shape in a turn at a place: from the cover solver the corner of its bounding rectangle, from mirroring
// its anchor.
struct PiecePlacement {
  PieceShape Shape{};
  PieceRotation Rotation{};
  Cell Position;

  bool operator==(const PiecePlacement&) const = default;
};

}  // namespace Puzzle

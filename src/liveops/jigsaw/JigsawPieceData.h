#pragma once

#include <string>

#include "engine/base/Describe.h"

namespace LiveOps {

enum class Side { Edge = 0, Knob = 1, Hole = 2 };
BOOST_DESCRIBE_ENUM(Side, Edge, Knob, Hole)

// A cell of the atlas of piece shapes.
struct MaskCell {
  int x = 0, y = 0;

  auto operator<=>(const MaskCell&) const = default;
};
BOOST_DESCRIBE_STRUCT(MaskCell, (), (x, y))

struct JigsawPieceData {
  std::string PieceName;
  int X = 0, Y = 0;  // from the upper left
  MaskCell MaskIndex;
  Side Top = Side::Edge, Left = Side::Edge, Bottom = Side::Edge, Right = Side::Edge;
};
BOOST_DESCRIBE_STRUCT(JigsawPieceData, (), (PieceName, X, Y, MaskIndex, Top, Left, Bottom, Right))

}  // namespace LiveOps

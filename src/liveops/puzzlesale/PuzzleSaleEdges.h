#pragma once

#include <string>
#include <utility>
#include <vector>

// How the sale's picture is cut.
namespace LiveOps::PuzzleSaleEdges {

enum class Side { Edge = 0, Knob = 1, Hole = 2 };

struct Piece {
  std::string PieceName;
  int X = 0, Y = 0;               // from the upper left
  std::pair<int, int> MaskIndex;  // column and row in the sheet of outlines
  Side Top = Side::Edge, Left = Side::Edge, Bottom = Side::Edge, Right = Side::Edge;
};

Side GetOppositeSide(Side side);
// OutOfRangeError for a shape that the sheet lacks: it has the four corners only.
std::pair<int, int> GetImageIndex(Side topSide, Side bottomSide, Side leftSide, Side rightSide);
// A square board whose neighbours fit into each other, row by row.
std::vector<Piece> GenerateNewPieceEdgeData(int size);

}  // namespace LiveOps::PuzzleSaleEdges

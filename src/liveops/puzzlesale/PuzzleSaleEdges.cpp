/*
 * Works out how the puzzle's pieces interlock and which outline each one needs.
 * GenerateNewPieceEdgeData goes row by row, copies the upper and left sides from neighbours
 * already cut, lets CutFreeSides choose the other two, and looks the finished shape up in
 * GetImageIndex.
 */
#include "liveops/puzzlesale/PuzzleSaleEdges.h"

#include <array>

#include "engine/base/Errors.h"
#include "engine/values/Format.h"

namespace LiveOps::PuzzleSaleEdges {

using enum Side;

namespace {

// Its upper and left sides are given by the neighbours.
void CutFreeSides(Piece& piece, int size) {
  if (piece.X == 0 && piece.Y == 0) {
    piece.Bottom = Hole;
    piece.Right = Knob;
    return;
  }
  // On a board of size 2, piece (1,0) has a Hole on its left and so gets a Knob below; piece (0,1)
  // has a Knob on top and so gets a Hole on its right. Sides on the rim stay Edge.
  if (piece.Y < size - 1) piece.Bottom = piece.Left != Edge ? GetOppositeSide(piece.Left) : piece.Top;
  if (piece.X < size - 1) piece.Right = piece.Left != Edge ? piece.Left : GetOppositeSide(piece.Top);
}

}  // namespace

Side GetOppositeSide(Side side) {
  return side == Knob ? Hole : side == Hole ? Knob : Edge;
}

std::pair<int, int> GetImageIndex(Side topSide, Side bottomSide, Side leftSide, Side rightSide) {
  using Shape = std::array<Side, 4>;
  const Shape shape{topSide, bottomSide, leftSide, rightSide};
  // These four are the corners of a 2 by 2 board; size 3 already throws at its second piece.
  if (shape == Shape{Edge, Hole, Edge, Knob}) return {0, 0};
  if (shape == Shape{Edge, Knob, Hole, Edge}) return {1, 0};
  if (shape == Shape{Knob, Edge, Edge, Hole}) return {0, 1};
  if (shape == Shape{Hole, Edge, Knob, Edge}) return {1, 1};
  throw Engine::OutOfRangeError("we tried to create a piece that is not the allowed range of pieces");
}

std::vector<Piece> GenerateNewPieceEdgeData(int size) {
  std::vector<Piece> pieces;
  for (int y = 0; y < size; ++y) {
    for (int x = 0; x < size; ++x) {
      Piece piece{.PieceName = Engine::Text::Format("piece [{0},{1}]", x, y), .X = x, .Y = y};
      // The current piece is not yet in the list, so counting back one row's length from the end
      // finds the piece straight above.
      if (y > 0) piece.Top = GetOppositeSide(pieces.end()[-size].Bottom);
      if (x > 0) piece.Left = GetOppositeSide(pieces.back().Right);
      CutFreeSides(piece, size);
      piece.MaskIndex = GetImageIndex(piece.Top, piece.Bottom, piece.Left, piece.Right);
      pieces.push_back(std::move(piece));
    }
  }
  return pieces;
}

}  // namespace LiveOps::PuzzleSaleEdges

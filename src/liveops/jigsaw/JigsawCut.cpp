/*
 * Works out the four sides of each piece from its neighbours above and to the left, then finds the
 * atlas cell with that shape. Pieces are made in an order that has both neighbours ready. The
 * fixed first piece decides all the others, so a size gives the same cut each time.
 */
#include "liveops/jigsaw/JigsawCut.h"

#include <algorithm>
#include <array>

#include "engine/base/Errors.h"
#include "engine/values/Format.h"

namespace LiveOps {

using enum Side;

std::vector<JigsawPieceData> JigsawCut::Pieces(int size) {
  std::vector<JigsawPieceData> pieces{{"piece [0,0]", 0, 0, {0, 0}, Edge, Edge, Knob, Hole}};
  for (int index = 1; index < size * size; ++index) {
    const int x = index / size, y = index % size, last = size - 1;
    // Columns are filled from the top, so index - 1 is the piece above and index - size the one to
    // the left.
    const Side top = y == 0 ? Edge : GetOppositeSide(pieces[index - 1].Bottom);
    const Side left = x == 0 ? Edge : GetOppositeSide(pieces[index - size].Right);
    // For [0,1] in a larger puzzle, top is Hole and left is Edge, so bottom is Hole and right is
    // Knob: the shape at index 5, cell {5,0}.
    const Side bottom = y == last ? Edge : left != Edge ? GetOppositeSide(left) : top;
    const Side right = x == last ? Edge : left != Edge ? left : GetOppositeSide(top != Edge ? top : bottom);
    // The mask lookup takes bottom before left, the piece itself left before bottom.
    pieces.push_back({Engine::Text::Format("piece [{0},{1}]", x, y), x, y,
                      GetImageIndex(top, bottom, left, right), top, left, bottom, right});
  }
  return pieces;
}

Side JigsawCut::GetOppositeSide(Side side) {
  switch (side) {
    case Edge:
      return Edge;
    case Knob:
      return Hole;
    case Hole:
      return Knob;
  }
  throw Engine::OutOfRangeError("side");
}

MaskCell JigsawCut::GetImageIndex(Side top, Side bottom, Side left, Side right) {
  using Shape = std::array<Side, 4>;
  constexpr int Columns = 8;
  // Row by row, as in the atlas.
  static constexpr Shape Shapes[] = {
      {Edge, Knob, Edge, Hole}, {Edge, Hole, Knob, Knob}, {Edge, Knob, Hole, Hole}, {Edge, Hole, Knob, Edge},
      {Edge, Knob, Hole, Edge}, {Hole, Hole, Edge, Knob}, {Knob, Knob, Hole, Hole}, {Hole, Hole, Knob, Knob},
      {Knob, Knob, Hole, Edge}, {Knob, Knob, Edge, Hole}, {Hole, Hole, Knob, Edge}, {Hole, Edge, Edge, Knob},
      {Knob, Edge, Hole, Hole}, {Hole, Edge, Knob, Knob}, {Knob, Edge, Hole, Edge}, {Knob, Edge, Edge, Hole},
      {Hole, Edge, Knob, Edge}};
  const Shape* found = std::ranges::find(Shapes, Shape{top, bottom, left, right});
  if (found == std::end(Shapes))
    throw Engine::OutOfRangeError("we tried to create a piece that is not the allowed range of pieces");
  const int index = static_cast<int>(found - Shapes);
  // The position in the table is the cell: index 16 gives column 0, row 2. Reordering the shapes
  // would give pieces the wrong masks.
  return {index % Columns, index / Columns};
}

}  // namespace LiveOps

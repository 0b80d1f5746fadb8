/*
 * Holds the cells of each listed shape in its four turns and answers questions about them. Table
 * is the one source; FindStructure builds an index by shape value over it on the first call,
 * GetStructure adds a log line and an empty answer for unknown values, and AllStructures shows the
 * table itself in its order. Nothing here changes once it is built, so pointers and references
 * into it stay valid until the program ends.
 */
#include "puzzle/levels/PieceStructures.h"

#include <fmt/format.h>

#include <vector>

#include "engine/base/Log.h"

namespace Puzzle {
namespace {

// Offsets count from the anchor, which is where a record's `position` stands; (0, 0) is among the
// cells of each turn, so the anchor itself is covered. A T_Small in Rotation_0 at (4, 2) takes (3,
// 2), (4, 2), (5, 2) and (4, 3). Stored levels hold just shape, rotation and anchor, so changing
// an offset changes those levels too.
const std::vector<PieceStructures::Shape>& Table() {
  // The turns are written out, and no single formula gives them all. T_Small sends (x, y) to (y,
  // -x) from one turn to the next, so its stem goes (0, 1), (1, 0), (0, -1), (-1, 0). Bar_2
  // repeats after two turns and lies on the positive side of its anchor each time. Order matters
  // as well: PieceStructureSolver takes the first match, so an L of three cells is found as
  // L_Small, though L_Small_Inverted has the same four outlines.
  static const std::vector<PieceStructures::Shape> table = {
      {PieceShape::Square_1,
       {{
           {PieceRotation::Rotation_0, {{0, 0}}},
           {PieceRotation::Rotation_90, {{0, 0}}},
           {PieceRotation::Rotation_180, {{0, 0}}},
           {PieceRotation::Rotation_270, {{0, 0}}},
       }}},
      {PieceShape::T_Small,
       {{
           {PieceRotation::Rotation_0, {{-1, 0}, {0, 0}, {1, 0}, {0, 1}}},
           {PieceRotation::Rotation_90, {{0, -1}, {0, 0}, {0, 1}, {1, 0}}},
           {PieceRotation::Rotation_180, {{-1, 0}, {0, 0}, {1, 0}, {0, -1}}},
           {PieceRotation::Rotation_270, {{0, -1}, {0, 0}, {0, 1}, {-1, 0}}},
       }}},
      {PieceShape::Bar_2,
       {{
           {PieceRotation::Rotation_0, {{0, 0}, {0, 1}}},
           {PieceRotation::Rotation_90, {{0, 0}, {1, 0}}},
           {PieceRotation::Rotation_180, {{0, 0}, {0, 1}}},
           {PieceRotation::Rotation_270, {{0, 0}, {1, 0}}},
       }}},
      {PieceShape::Bar_3,
       {{
           {PieceRotation::Rotation_0, {{0, 0}, {0, 1}, {0, 2}}},
           {PieceRotation::Rotation_90, {{0, 0}, {1, 0}, {2, 0}}},
           {PieceRotation::Rotation_180, {{0, 0}, {0, 1}, {0, 2}}},
           {PieceRotation::Rotation_270, {{0, 0}, {1, 0}, {2, 0}}},
       }}},
      {PieceShape::Cross,
       {{
           {PieceRotation::Rotation_0, {{0, 0}, {-1, 0}, {1, 0}, {0, -1}, {0, 1}}},
           {PieceRotation::Rotation_90, {{0, 0}, {-1, 0}, {1, 0}, {0, -1}, {0, 1}}},
           {PieceRotation::Rotation_180, {{0, 0}, {-1, 0}, {1, 0}, {0, -1}, {0, 1}}},
           {PieceRotation::Rotation_270, {{0, 0}, {-1, 0}, {1, 0}, {0, -1}, {0, 1}}},
       }}},
      {PieceShape::Square_2,
       {{
           {PieceRotation::Rotation_0, {{0, 0}, {1, 0}, {0, 1}, {1, 1}}},
           {PieceRotation::Rotation_90, {{0, 0}, {1, 0}, {0, 1}, {1, 1}}},
           {PieceRotation::Rotation_180, {{0, 0}, {1, 0}, {0, 1}, {1, 1}}},
           {PieceRotation::Rotation_270, {{0, 0}, {1, 0}, {0, 1}, {1, 1}}},
       }}},
      {PieceShape::L_Small,
       {{
           {PieceRotation::Rotation_180, {{0, 0}, {0, -1}, {1, 0}}},
           {PieceRotation::Rotation_270, {{0, 0}, {0, -1}, {-1, 0}}},
           {PieceRotation::Rotation_0, {{0, 0}, {-1, 0}, {0, 1}}},
           {PieceRotation::Rotation_90, {{0, 0}, {1, 0}, {0, 1}}},
       }}},
      {PieceShape::L_Small_Inverted,
       {{
           {PieceRotation::Rotation_180, {{0, 0}, {0, -1}, {-1, 0}}},
           {PieceRotation::Rotation_270, {{0, 0}, {0, -1}, {1, 0}}},
           {PieceRotation::Rotation_0, {{0, 0}, {1, 0}, {0, 1}}},
           {PieceRotation::Rotation_90, {{0, 0}, {-1, 0}, {0, 1}}},
       }}},
      {PieceShape::L_Large,
       {{
           {PieceRotation::Rotation_180, {{0, 0}, {0, -1}, {0, 1}, {1, 1}}},
           {PieceRotation::Rotation_270, {{0, 0}, {-1, 0}, {1, 0}, {1, -1}}},
           {PieceRotation::Rotation_0, {{0, 0}, {-1, -1}, {0, -1}, {0, 1}}},
           {PieceRotation::Rotation_90, {{0, 0}, {-1, 0}, {1, 0}, {-1, 1}}},
       }}},
      {PieceShape::L_Large_Inverted,
       {{
           {PieceRotation::Rotation_180, {{0, 0}, {0, -1}, {0, 1}, {-1, 1}}},
           {PieceRotation::Rotation_270, {{0, 0}, {-1, 0}, {1, 0}, {1, 1}}},
           {PieceRotation::Rotation_0, {{0, 0}, {1, -1}, {0, -1}, {0, 1}}},
           {PieceRotation::Rotation_90, {{0, 0}, {-1, 0}, {1, 0}, {-1, -1}}},
       }}},
      {PieceShape::U_Small,
       {{
           {PieceRotation::Rotation_0, {{0, 0}, {0, -1}, {-1, -1}, {0, 1}, {-1, 1}}},
           {PieceRotation::Rotation_90, {{0, 0}, {-1, 0}, {1, 0}, {1, 1}, {-1, 1}}},
           {PieceRotation::Rotation_180, {{0, 0}, {0, -1}, {0, 1}, {1, -1}, {1, 1}}},
           {PieceRotation::Rotation_270, {{0, 0}, {-1, 0}, {1, 0}, {1, -1}, {-1, -1}}},
       }}},
      {PieceShape::Z_Small,
       {{
           {PieceRotation::Rotation_0, {{0, 0}, {-1, 0}, {0, 1}, {1, 1}}},
           {PieceRotation::Rotation_90, {{0, 0}, {1, 0}, {0, 1}, {1, -1}}},
           {PieceRotation::Rotation_180, {{0, 0}, {-1, 0}, {0, 1}, {1, 1}}},
           {PieceRotation::Rotation_270, {{0, 0}, {1, 0}, {0, 1}, {1, -1}}},
       }}},
      {PieceShape::Z_Small_Inverted,
       {{
           {PieceRotation::Rotation_0, {{0, 0}, {1, 0}, {0, 1}, {-1, 1}}},
           {PieceRotation::Rotation_90, {{0, 0}, {1, 0}, {0, -1}, {1, 1}}},
           {PieceRotation::Rotation_180, {{0, 0}, {1, 0}, {0, 1}, {-1, 1}}},
           {PieceRotation::Rotation_270, {{0, 0}, {1, 0}, {0, -1}, {1, 1}}},
       }}},
      {PieceShape::Cross_2,
       {{
           {PieceRotation::Rotation_0,
            {{0, 0}, {-1, 0}, {-2, 0}, {1, 0}, {2, 0}, {0, -1}, {0, -2}, {0, 1}, {0, 2}}},
           {PieceRotation::Rotation_90,
            {{0, 0}, {-1, 0}, {-2, 0}, {1, 0}, {2, 0}, {0, -1}, {0, -2}, {0, 1}, {0, 2}}},
           {PieceRotation::Rotation_180,
            {{0, 0}, {-1, 0}, {-2, 0}, {1, 0}, {2, 0}, {0, -1}, {0, -2}, {0, 1}, {0, 2}}},
           {PieceRotation::Rotation_270,
            {{0, 0}, {-1, 0}, {-2, 0}, {1, 0}, {2, 0}, {0, -1}, {0, -2}, {0, 1}, {0, 2}}},
       }}},
      {PieceShape::Box_3x2,
       {{
           {PieceRotation::Rotation_0, {{0, 0}, {1, 0}, {2, 0}, {0, 1}, {1, 1}, {2, 1}}},
           {PieceRotation::Rotation_90, {{0, 0}, {1, 0}, {0, 1}, {1, 1}, {0, 2}, {1, 2}}},
           {PieceRotation::Rotation_180, {{0, 0}, {1, 0}, {2, 0}, {0, 1}, {1, 1}, {2, 1}}},
           {PieceRotation::Rotation_270, {{0, 0}, {1, 0}, {0, 1}, {1, 1}, {0, 2}, {1, 2}}},
       }}},
      {PieceShape::L_Extra_Large,
       {{
           {PieceRotation::Rotation_0, {{0, 0}, {-1, -1}, {0, -1}, {0, 1}, {0, 2}}},
           {PieceRotation::Rotation_90, {{0, 0}, {1, 0}, {-1, 0}, {1, -1}, {-2, 0}}},
           {PieceRotation::Rotation_180, {{0, 0}, {0, -1}, {0, 1}, {1, 1}, {0, -2}}},
           {PieceRotation::Rotation_270, {{0, 0}, {1, 0}, {-1, 0}, {-1, 1}, {2, 0}}},
       }}},
      {PieceShape::L_Extra_Large_Inverted,
       {{
           {PieceRotation::Rotation_0, {{0, 0}, {1, -1}, {0, -1}, {0, 1}, {0, 2}}},
           {PieceRotation::Rotation_90, {{0, 0}, {-1, 0}, {1, 0}, {-1, -1}, {2, 0}}},
           {PieceRotation::Rotation_180, {{0, 0}, {0, -1}, {0, 1}, {-1, 1}, {0, -2}}},
           {PieceRotation::Rotation_270, {{0, 0}, {-1, 0}, {1, 0}, {1, 1}, {-2, 0}}},
       }}},
      {PieceShape::L_XXL,
       {{
           {PieceRotation::Rotation_0, {{0, 0}, {0, -1}, {0, -2}, {0, -3}, {1, 0}, {2, 0}}},
           {PieceRotation::Rotation_90, {{0, 0}, {0, -1}, {0, -2}, {-1, 0}, {-2, 0}, {-3, 0}}},
           {PieceRotation::Rotation_180, {{0, 0}, {0, 1}, {0, 2}, {0, 3}, {-1, 0}, {-2, 0}}},
           {PieceRotation::Rotation_270, {{0, 0}, {1, 0}, {2, 0}, {3, 0}, {0, 1}, {0, 2}}},
       }}},
      {PieceShape::L_XXL_Inverted,
       {{
           {PieceRotation::Rotation_0, {{0, 0}, {0, -1}, {0, -2}, {0, -3}, {-1, 0}, {-2, 0}}},
           {PieceRotation::Rotation_90, {{0, 0}, {0, -1}, {0, -2}, {1, 0}, {2, 0}, {3, 0}}},
           {PieceRotation::Rotation_180, {{0, 0}, {0, 1}, {0, 2}, {0, 3}, {1, 0}, {2, 0}}},
           {PieceRotation::Rotation_270, {{0, 0}, {-1, 0}, {-2, 0}, {-3, 0}, {0, 1}, {0, 2}}},
       }}},
      {PieceShape::Box_4x3,
       {{
           {PieceRotation::Rotation_90,
            {{0, 0}, {0, 1}, {0, 2}, {0, 3}, {1, 0}, {1, 1}, {1, 2}, {1, 3}, {2, 0}, {2, 1}, {2, 2}, {2, 3}}},
           {PieceRotation::Rotation_0,
            {{0, 0}, {0, 1}, {0, 2}, {1, 0}, {1, 1}, {1, 2}, {2, 0}, {2, 1}, {2, 2}, {3, 0}, {3, 1}, {3, 2}}},
           {PieceRotation::Rotation_270,
            {{0, 0}, {0, 1}, {0, 2}, {0, 3}, {1, 0}, {1, 1}, {1, 2}, {1, 3}, {2, 0}, {2, 1}, {2, 2}, {2, 3}}},
           {PieceRotation::Rotation_180,
            {{0, 0}, {0, 1}, {0, 2}, {1, 0}, {1, 1}, {1, 2}, {2, 0}, {2, 1}, {2, 2}, {3, 0}, {3, 1}, {3, 2}}},
       }}},
      {PieceShape::Square_3,
       {{
           {PieceRotation::Rotation_0,
            {{0, 0}, {0, 1}, {0, 2}, {1, 0}, {1, 1}, {1, 2}, {2, 0}, {2, 1}, {2, 2}}},
           {PieceRotation::Rotation_90,
            {{0, 0}, {0, 1}, {0, 2}, {1, 0}, {1, 1}, {1, 2}, {2, 0}, {2, 1}, {2, 2}}},
           {PieceRotation::Rotation_180,
            {{0, 0}, {0, 1}, {0, 2}, {1, 0}, {1, 1}, {1, 2}, {2, 0}, {2, 1}, {2, 2}}},
           {PieceRotation::Rotation_270,
            {{0, 0}, {0, 1}, {0, 2}, {1, 0}, {1, 1}, {1, 2}, {2, 0}, {2, 1}, {2, 2}}},
       }}},
      {PieceShape::Box_2x5,
       {{
           {PieceRotation::Rotation_0,
            {{0, 0}, {1, 0}, {2, 0}, {3, 0}, {4, 0}, {0, 1}, {1, 1}, {2, 1}, {3, 1}, {4, 1}}},
           {PieceRotation::Rotation_90,
            {{0, 0}, {0, 1}, {0, 2}, {0, 3}, {0, 4}, {1, 0}, {1, 1}, {1, 2}, {1, 3}, {1, 4}}},
           {PieceRotation::Rotation_180,
            {{0, 0}, {1, 0}, {2, 0}, {3, 0}, {4, 0}, {0, 1}, {1, 1}, {2, 1}, {3, 1}, {4, 1}}},
           {PieceRotation::Rotation_270,
            {{0, 0}, {0, 1}, {0, 2}, {0, 3}, {0, 4}, {1, 0}, {1, 1}, {1, 2}, {1, 3}, {1, 4}}},
       }}},
      {PieceShape::Box_4x2,
       {{
           {PieceRotation::Rotation_0, {{0, 0}, {0, 1}, {1, 0}, {1, 1}, {2, 0}, {2, 1}, {3, 0}, {3, 1}}},
           {PieceRotation::Rotation_90, {{0, 0}, {0, 1}, {0, 2}, {0, 3}, {1, 0}, {1, 1}, {1, 2}, {1, 3}}},
           {PieceRotation::Rotation_180, {{0, 0}, {0, 1}, {1, 0}, {1, 1}, {2, 0}, {2, 1}, {3, 0}, {3, 1}}},
           {PieceRotation::Rotation_270, {{0, 0}, {0, 1}, {0, 2}, {0, 3}, {1, 0}, {1, 1}, {1, 2}, {1, 3}}},
       }}},
      {PieceShape::T_Large,
       {{
           {PieceRotation::Rotation_0, {{-1, 0}, {0, 0}, {1, 0}, {0, 1}, {0, 2}}},
           {PieceRotation::Rotation_90, {{0, -1}, {0, 0}, {0, 1}, {1, 0}, {2, 0}}},
           {PieceRotation::Rotation_180, {{-1, 0}, {0, 0}, {1, 0}, {0, -1}, {0, -2}}},
           {PieceRotation::Rotation_270, {{0, -1}, {0, 0}, {0, 1}, {-1, 0}, {-2, 0}}},
       }}},
  };
  // A reference to the one table, so that addresses of its entries can be kept; a copy would leave
  // the index in FindStructure dangling.
  return table;
}

}  // namespace

// Returns a copy that the caller may change. The last argument has no influence: GetLevelGrid
// passes false for crates, and they get the cells a piece of that shape would have.
CellList PieceStructures::GetStructure(PieceShape shape, PieceRotation rotation, bool /*isPiece*/) {
  if (const CellList* cells = FindStructure(shape, rotation)) {
    return *cells;
  }
  // FindStructure is silent, and LevelCheck words its own message; only this way in leaves a log
  // line.
  Engine::Log::Error(
      fmt::format("Structure not defined for piece {} with rotation {}", NameOf(shape), NameOf(rotation)));
  // No cells at all: GetLevelGrid then registers the element with an empty structure and goes on.
  return {};
}

// Null for an unknown shape or turn. Otherwise the pointer leads into the table, so the caller
// neither frees nor changes what it points to. The shape is found by index, the turn by comparing.
const CellList* PieceStructures::FindStructure(PieceShape shape, PieceRotation rotation) {
  // Built once, at the first call; C++ makes other threads wait until it is complete.
  static const auto byShape = [] {
    // One slot for each shape of the table, null until the loop fills it. The lookup below follows
    // its pointer without asking for null, so the shape values have to run from 0 to 23 with no
    // gap. A new shape needs a larger size here and an entry in the table.
    std::array<const Shape*, 24> shapes{};
    // Has to be a reference: the address of a loop copy would be worthless after its round.
    for (const Shape& entry : Table()) {
      // at() checks the range, so a shape value of 24 or more throws std::out_of_range at the
      // first lookup instead of writing past the array.
      shapes.at(static_cast<std::size_t>(entry.shape)) = &entry;
    }
    return shapes;
  }();
  const auto index = static_cast<std::size_t>(shape);
  // One comparison is enough: a negative value becomes a huge one when cast to std::size_t.
  if (index >= byShape.size()) {
    return nullptr;
  }
  // Compared by value and not used as an index, because the turns aren't listed in one order:
  // Square_1 begins with Rotation_0, L_Small with Rotation_180 and Box_4x3 with Rotation_90.
  for (const Turn& turn : byShape[index]->turns) {
    if (turn.rotation == rotation) return &turn.cells;
  }
  // The shape is known, but the rotation is none of its four.
  return nullptr;
}

// A view, not a copy. The solver builds its variants from it in this order, four for each shape,
// 96 in all.
std::span<const PieceStructures::Shape> PieceStructures::AllStructures() {
  return Table();
}

}  // namespace Puzzle

/*
 * Translates imported numbers into our enums, lengths and cells, without any state. Codes and
 * angles are looked up by their index in a table, so the order of each table is the format itself.
 * Places go from a world point to quarters of a cell in GetGridPosition, then to whole cells in
 * MigratePosition or MigrateExitPosition, which step back from the middle of a thing to its
 * anchor.
 */
#include "CompetitorCodes.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "CodeTable.h"
#include "engine/base/Log.h"
#include "puzzle/Utilities.h"

namespace RUV::Competitor::Scripts {

using namespace Puzzle;
using Core::Utilities;
using enum PieceRotation;
using enum PieceShape;

namespace {

Cell CellOf(Cell quarters) {
  return {quarters.x >> 2, quarters.y >> 2};  // rounds down, also below 0
}

}  // namespace

int Nearest(float value) {
  // Written as a negation so that NaN is refused, too; the limit keeps the cast to int in range.
  if (!(std::abs(value) < 1e6f)) throw Engine::OutOfRangeError("value");
  return static_cast<int>(std::nearbyint(value));
}

ElementColor MigrateOldColor(int code) {
  using enum ElementColor;
  return Decode(code, {Navy, Blue, Lightgreen, Pink, Purple, Yellow, Green, Orange, Red, Teal}, "Exit Color");
}

ExitTypes MigrateOldRotation(Point rotation) {
  using enum ExitTypes;
  // Only four angles have an entry after rounding: 89.6 counts as 90, but 89, -90 and 360 throw.
  return Decode(QuarterTurns(Nearest(rotation.z)), {Bottom, Right, Top, Left}, "Exit Type");
}

PieceShape MigratePieceShape(int code) {
  return Decode(code,
                {Square_1, Bar_2, Bar_3, L_Large, L_Large_Inverted, L_Small, Cross, Square_2, T_Small,
                 Z_Small, Z_Small_Inverted, U_Small},
                "Piece Shape");
}

PieceRotation MigratePieceRotation(int y, int z) {
  if (y != 0) throw Engine::OutOfRangeError("Piece Rotation Y");
  return Decode(QuarterTurns(z), {Rotation_0, Rotation_90, Rotation_180, Rotation_270}, "Piece Rotation");
}

// There the way turns with the piece.
MovementConstraint MigrateMovementConstraint(bool isOneWay, int wayDirection, PieceRotation rotation) {
  if (!isOneWay) return MovementConstraint::None;
  const bool isAcross =
      Decode(wayDirection, {true, false}, "MigrateMovementContraint oldPieceWayDirection != 1");
  // A quarter turn swaps the axes, a half turn doesn't: way 0 is horizontal at 0 and 180 degrees,
  // vertical at 90 and 270.
  const bool isTurned = rotation == Rotation_90 || rotation == Rotation_270;
  return isAcross != isTurned ? MovementConstraint::Horizontal : MovementConstraint::Vertical;
}

PieceShape MigrateCrateShape(int code) {
  return Decode(code,
                {L_Small, L_Large_Inverted, L_Extra_Large_Inverted, L_XXL_Inverted, T_Small, T_Large, Cross,
                 Cross_2, Square_1, Bar_2, Square_2, Box_3x2, Square_3, Box_4x2, Box_4x3, Box_2x5},
                "Piece Shape");
}

PieceRotation MigrateCrateRotation(int degrees, PieceShape shape) {
  const auto among = [&](std::initializer_list<PieceRotation> turns) {
    return Decode(QuarterTurns(degrees), turns, fmt::format("Crate {} Rotation", NameOf(shape)));
  };
  // The angle of these shapes is shifted: an L_Small at 90 degrees becomes Rotation_0. The two
  // inverted L shapes below accept only 0 and 90.
  if (shape == L_Small) return among({Rotation_270, Rotation_0, Rotation_90, Rotation_180});
  if (shape == L_Large_Inverted || shape == L_Extra_Large_Inverted)
    return among({Rotation_180, Rotation_270});
  if (shape == Bar_2) return among({Rotation_90, Rotation_0, Rotation_90, Rotation_0});
  const auto turnedAlike = {Square_1, Square_2, Cross,   T_Small, Square_3,       Box_3x2,
                            Box_4x2,  Box_4x3,  Cross_2, T_Large, L_XXL_Inverted, Box_2x5};
  if (std::ranges::count(turnedAlike, shape) == 0)
    throw Engine::OutOfRangeError(
        fmt::format("Crate Piece Shape {} with rotation {}", NameOf(shape), degrees));
  return among({Rotation_0, Rotation_90, Rotation_180, Rotation_270});
}

int MigrateObstacleLength(int blockType, Point scale) {
  return std::max(Nearest(scale.x * Decode(blockType, {0.f, 1.f, 2.f, 3.f}, "oldObstacleBlockType")), 1);
}

int GetSnappedRotation(float degrees) {
  // The second fmod lifts negative angles: -85 becomes 275 and snaps to 270. The 360 in the list
  // catches angles such as 355, which end up as 0.
  const float angle = std::fmod(std::fmod(degrees, 360.f) + 360, 360.f);
  for (const int quarter : {0, 90, 180, 270, 360}) {
    if (std::abs(angle - static_cast<float>(quarter)) <= 10) return quarter % 360;
  }
  throw Engine::OutOfRangeError("GetSnappedRotation");
}

// --- places ---

Cell GetGridPosition(Cell gridSize, Point worldPosition) {
  if (gridSize == Cell{}) {
    Engine::Log::Error("Grid size not set.");
    return {};
  }
  // The world's origin is the middle of the board, y points up and a cell is two units wide. On a
  // grid of 8 by 8, (1, 1) becomes (18, 14), the middle of cell (4, 3).
  return {Utilities::CustomRound((worldPosition.x + static_cast<float>(gridSize.x)) * 2),
          Utilities::CustomRound((static_cast<float>(gridSize.y) - worldPosition.y) * 2)};
}

Cell MigratePosition(Cell gridPosition, const CellList& structure) {
  const CellRect covered = Utilities::GetStructureRect(structure);
  // The middle of an even width lies on a line and goes to the cell after it: quarter 16 is cell
  // 4, and a rect 2 wide with its corner at 0 gets anchor 3.
  return CellOf(gridPosition) - covered.Corner() - Cell{covered.width / 2, covered.height / 2};
}

Cell MigrateExitPosition(Cell gridSize, Point position, int length, ExitTypes exitType) {
  // Any other length doesn't throw but puts the exit off the board.
  if (length < 1 || length > 3) return {-10, -10};
  const Cell middle = CellOf(GetGridPosition(gridSize, position));
  if (length == 1) return middle;
  return middle - (exitType == ExitTypes::Left || exitType == ExitTypes::Right ? Cell{0, 1} : Cell{1, 0});
}

}  // namespace RUV::Competitor::Scripts

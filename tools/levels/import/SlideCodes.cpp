/*
 * Translates the numbers and names of the second format into our colours, exits, cells, shapes and
 * rotations, mostly by using a code as the index into a short list. The functions keep no state,
 * but those for pieces build on each other: the shape comes first, the rotation needs the shape,
 * and the offset needs both.
 */
#include "SlideCodes.h"

#include <algorithm>
#include <map>

#include "CodeTable.h"

namespace RUV::Competitor::Slide {

using namespace Puzzle;
using enum ElementColor;
using enum PieceShape;

ElementColor ConvertSlideColorToElementColor(const std::string& exitColorType) {
  // The same word can mean another colour on each side: their Green is our Lightgreen, while our
  // Green is their DarkGreen, and their Blue is our Navy.
  static const std::map<std::string, ElementColor> colors = {
      {"Green", Lightgreen}, {"Blue", Navy},      {"Pink", Pink},     {"DarkGreen", Green},
      {"Red", Red},          {"LightBlue", Blue}, {"Purple", Purple}, {"Yellow", Yellow},
      {"Cyan", Teal},        {"Orange", Orange}};
  if (!colors.contains(exitColorType)) throw Engine::OutOfRangeError("exitColorType", exitColorType);
  return colors.at(exitColorType);
}

ElementColor ConvertSlideCarryingColorToElementColor(int colorType) {
  // Codes 0 to 3 index the first list and 5 to 9 the second: 7 becomes index 2, Blue. Code 4
  // becomes -1, which is in neither.
  if (colorType < 4) return Decode(colorType, {Red, Orange, Yellow, Lightgreen}, "colorType");
  return Decode(colorType - 5, {Teal, Navy, Blue, Pink, Purple}, "colorType");
}

ExitTypes MigrateSlideExitType(int exitDirection) {
  using enum ExitTypes;
  return Decode(exitDirection, {Top, Bottom, Left, Right}, "exitDirection");
}

Cell MigrateSlidePiecePosition(int x, int y, int gridHeight) {
  // Turns the rows upside down: with a height of 8, row 0 becomes 7 and row 7 becomes 0.
  return {x, gridHeight - 1 - y};
}

PieceShape MigrateSlidePieceShape(int pieceVariantType, int width, int height) {
  const int length = std::max(width, height);
  // Matters for variant 2 alone, which says only that the piece is a bar; a piece of 1 by 2 has
  // length 2 and becomes Bar_2.
  const PieceShape bar = length == 1 ? Square_1 : length == 2 ? Bar_2 : Bar_3;
  return Decode(pieceVariantType, {L_Large, Square_2, bar, Cross, T_Small, L_Small, L_Large_Inverted},
                "pieceVariantType");
}

PieceRotation MigrateSlidePieceRotation(PieceShape pieceShape, int pieceDirection) {
  const auto among = [&](std::initializer_list<int> degrees) {
    return static_cast<PieceRotation>(Decode(pieceDirection, degrees, "pieceDirection"));
  };
  // These look the same after each quarter turn, yet the list has four entries so that directions
  // 0 to 3 are accepted and others are not.
  if (pieceShape == Square_1 || pieceShape == Square_2 || pieceShape == Cross) return among({0, 0, 0, 0});
  if (pieceShape == L_Small || pieceShape == L_Large) return among({90, 0, 270, 180});
  if (pieceShape == T_Small) return among({180, 0, 270, 90});
  if (pieceShape == Bar_2 || pieceShape == Bar_3) return among({0, 90, 0, 90});
  if (pieceShape == L_Large_Inverted) return among({0, 270, 180, 90});
  throw Engine::OutOfRangeError("pieceShape");
}

Cell GetSlidePieceOffset(PieceShape pieceShape, PieceRotation pieceRotation) {
  const auto among = [&](std::initializer_list<Cell> offsets) {
    // The index comes from the rotation in degrees, not from the direction: a T_Small of direction
    // 0 has rotation 180, two quarter turns, and so the third offset, {1, 0}.
    return Decode(QuarterTurns(static_cast<int>(pieceRotation)), offsets, "pieceRotation");
  };
  if (pieceShape == Square_1) return among({{0, 0}, {0, 0}, {0, 0}, {0, 0}});
  if (pieceShape == Square_2) return among({{0, -1}, {0, -1}, {0, -1}, {0, -1}});
  if (pieceShape == Cross) return among({{1, -1}, {1, -1}, {1, -1}, {1, -1}});
  if (pieceShape == L_Small) return among({{1, -1}, {0, -1}, {0, 0}, {1, 0}});
  if (pieceShape == L_Large) return among({{1, -1}, {1, -1}, {0, -1}, {1, 0}});
  if (pieceShape == T_Small) return among({{1, -1}, {0, -1}, {1, 0}, {1, -1}});
  if (pieceShape == Bar_2) return among({{0, -1}, {0, 0}, {0, -1}, {0, 0}});
  if (pieceShape == Bar_3) return among({{0, -2}, {0, 0}, {0, -2}, {0, 0}});
  if (pieceShape == L_Large_Inverted) return among({{0, -1}, {1, 0}, {1, -1}, {1, -1}});
  throw Engine::OutOfRangeError("pieceShape");
}

}  // namespace RUV::Competitor::Slide

#include "Shapes.h"

#include <utility>

namespace LevelTools {

using Puzzle::PieceShape;

namespace {

constexpr std::pair<PieceShape, int> Weights[] = {
    {PieceShape::Square_1, 6},         {PieceShape::Bar_2, 14},   {PieceShape::Bar_3, 12},
    {PieceShape::Square_2, 13},        {PieceShape::L_Small, 15}, {PieceShape::L_Large, 8},
    {PieceShape::L_Large_Inverted, 8}, {PieceShape::T_Small, 10}, {PieceShape::Z_Small, 5},
    {PieceShape::Z_Small_Inverted, 5}, {PieceShape::Cross, 2},    {PieceShape::U_Small, 3},
};

}  // namespace

PieceShape Shapes::Any(Dice& dice) {
  int sum = 0;
  for (const auto& [shape, weight] : Weights)
    sum += weight;
  int thrown = dice(sum);
  for (const auto& [shape, weight] : Weights) {
    if ((thrown -= weight) < 0) return shape;
  }
  return PieceShape::Bar_2;
}

Puzzle::PieceConfiguration Shapes::AnyPiece(Dice& dice, Puzzle::Cell gridSize) {
  Puzzle::PieceConfiguration piece;
  piece.shape = Any(dice);
  piece.rotation = static_cast<Puzzle::PieceRotation>(90 * dice(4));
  piece.position = {dice.Between(1, gridSize.x - 2), dice.Between(1, gridSize.y - 2)};
  return piece;
}

}  // namespace LevelTools

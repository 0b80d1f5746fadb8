/*
 * Picks a random shape by weight and makes a piece of it, turned and placed at random. AnyPiece
 * takes the face through Any to one of five weight tables, then throws for the turn and the
 * anchor. The only state that changes is in the dice passed in, so the order of the throws decides
 * which piece a given seed yields.
 */
#include "Shapes.h"

#include <utility>

namespace LevelTools {

using Puzzle::PieceShape;

namespace {

using Weights = std::vector<std::pair<PieceShape, int>>;

const Weights& WeightsOf(Face face) {
  static const Weights mixed = {
      {PieceShape::Square_1, 6},         {PieceShape::Bar_2, 14},   {PieceShape::Bar_3, 12},
      {PieceShape::Square_2, 13},        {PieceShape::L_Small, 15}, {PieceShape::L_Large, 8},
      {PieceShape::L_Large_Inverted, 8}, {PieceShape::T_Small, 10}, {PieceShape::Z_Small, 5},
      {PieceShape::Z_Small_Inverted, 5}, {PieceShape::Cross, 2},    {PieceShape::U_Small, 3},
  };
  static const Weights small = {
      {PieceShape::Square_1, 8}, {PieceShape::Bar_2, 40}, {PieceShape::Bar_3, 12}, {PieceShape::L_Small, 40}};
  static const Weights bars = {{PieceShape::Bar_2, 50}, {PieceShape::Bar_3, 50}};
  static const Weights boxes = {
      {PieceShape::Square_1, 12}, {PieceShape::Square_2, 60}, {PieceShape::Bar_2, 28}};
  static const Weights hooks = {
      {PieceShape::L_Large, 20}, {PieceShape::L_Large_Inverted, 20}, {PieceShape::U_Small, 12},
      {PieceShape::T_Small, 16}, {PieceShape::Z_Small, 10},          {PieceShape::Z_Small_Inverted, 10},
      {PieceShape::L_Small, 12},
  };
  switch (face) {
    case Face::Small:
      return small;
    case Face::Bars:
      return bars;
    case Face::Boxes:
      return boxes;
    case Face::Hooks:
      return hooks;
    case Face::Mixed:
    case Face::Warm:
    case Face::Cool:
      return mixed;
  }
  return mixed;
}

}  // namespace

PieceShape Shapes::Any(Dice& dice, Face face) {
  const Weights& weights = WeightsOf(face);
  int sum = 0;
  for (const auto& [shape, weight] : weights)
    sum += weight;
  // Weights are shares of their table's sum, which needn't be 100: the mixed one adds up to 101.
  // For boxes, a throw of 50 drops to 38 after Square_1 and below 0 at Square_2.
  int thrown = dice(sum);
  for (const auto& [shape, weight] : weights) {
    if ((thrown -= weight) < 0) return shape;
  }
  return PieceShape::Bar_2;
}

Puzzle::PieceConfiguration Shapes::AnyPiece(Dice& dice, Face face, Puzzle::Cell gridSize) {
  Puzzle::PieceConfiguration piece;
  piece.shape = Any(dice, face);
  piece.rotation = static_cast<Puzzle::PieceRotation>(90 * dice(4));
  // Only the anchor is kept off the rim; the other cells may reach onto it, as no board is looked
  // at here.
  piece.position = {dice.Between(1, gridSize.x - 2), dice.Between(1, gridSize.y - 2)};
  return piece;
}

}  // namespace LevelTools

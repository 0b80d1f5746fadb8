#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "puzzle/levels/Cell.h"

namespace Puzzle {

// The look of a quarter of a wall's cell; also the index of the picture that shows it.
enum class ObstacleEdgeType : std::int32_t {
  HardEdge = 0,  // the wall goes on all around
  RoundedEdgeHorizontal = 1,
  RoundedEdgeVertical = 2,
  InnerCorner = 3,
  OuterCorner = 4,
};

// Which look a quarter takes, by what is on the eight cells around: the first rule that matches.
struct ObstacleRuleTile {
  static constexpr std::array<Cell, 8> NeighborPositions{
      {{-1, -1}, {0, -1}, {1, -1}, {-1, 0}, {1, 0}, {-1, 1}, {0, 1}, {1, 1}}};

  // What a rule can ask of a neighbour of a wall; of a crate's: the same crate, or anything else.
  enum GridNeighborState { DontCare = 0, EmptyOrInvalidOrObstacle = 1, Occupied = 2 };
  enum GridNeighborStateCrate { Crate = 1, NotACrate = 2 };

  struct TilingRule {
    int m_Id = 0;
    ObstacleEdgeType obstacleEdgeType{};
    std::vector<int> m_Neighbors = std::vector<int>(8);  // beside NeighborPositions
  };
  std::vector<TilingRule> m_TilingRules;
};

}  // namespace Puzzle

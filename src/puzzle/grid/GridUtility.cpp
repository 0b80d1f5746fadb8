/*
 * Converts between cells and world points, one unit per cell, with y flipped because rows count
 * downwards.
 */
#include "puzzle/grid/GridUtility.h"

#include <cmath>
#include <limits>

namespace RUV::Core::Grid {
namespace {

int Floor(float value) {
  // A double holds the largest int exactly, a float can't. NaN fails the comparison below and
  // gives the smallest int, as values out of range do.
  const double floored = std::floor(static_cast<double>(value));
  const bool fits = floored >= std::numeric_limits<int>::min() && floored <= std::numeric_limits<int>::max();
  return fits ? static_cast<int>(floored) : std::numeric_limits<int>::min();
}

}  // namespace

Engine::Vector3 GridUtility::GridToWorld(Puzzle::Cell gridPosition, Engine::Vector3 gridOrigin) {
  return {gridOrigin.x + static_cast<float>(gridPosition.x),
          gridOrigin.y - static_cast<float>(gridPosition.y), gridOrigin.z};
}

Puzzle::Cell GridUtility::WorldToGrid(Engine::Vector3 worldPosition, Engine::Vector3 gridOrigin) {
  // With the origin at (0, 0), the point (1.5, -2.25) is in cell (1, 2), and x = -0.5 is in column
  // -1, not 0.
  return {Floor(worldPosition.x - gridOrigin.x), Floor(-(worldPosition.y - gridOrigin.y))};
}

}  // namespace RUV::Core::Grid

#pragma once

#include "engine/base/Math.h"
#include "puzzle/levels/Cell.h"

namespace RUV::Core::Grid {

// A cell's world point is its top left corner on screen.
class GridUtility {
 public:
  static Engine::Vector3 GridToWorld(Puzzle::Cell gridPosition, Engine::Vector3 gridOrigin);
  static Puzzle::Cell WorldToGrid(Engine::Vector3 worldPosition, Engine::Vector3 gridOrigin);
};

}  // namespace RUV::Core::Grid

#pragma once

#include "engine/draw/ShapeArt.h"
#include "puzzle/tiles/SuperCell.h"

namespace Puzzle::Look {

// The pictures of a quarter of a cell, one for every look that it can take.
class TileArt {
 public:
  explicit TileArt(const Engine::WallLook& look);

  // Fills an object that stands at the upper left corner of its cell.
  RUV::Core::SuperCell& Build(Engine::SceneObject& root, int order) const;

 private:
  static constexpr int Looks = 5;
  Engine::Image _pictures[4][Looks];  // upper left, upper right, lower left, lower right
};

}  // namespace Puzzle::Look

#pragma once

#include "puzzle/look/Drawing.h"
#include "puzzle/tiles/SuperCell.h"

namespace Puzzle::Look {

// The pictures of a quarter of a cell, one for every look that it can take.
class TileArt {
 public:
  // `paint` draws a whole shape; the quarters are cut from what it makes of their surroundings.
  explicit TileArt(void (*paint)(Drawing& drawing, Cells cells));

  // Fills an object that stands at the upper left corner of its cell.
  RUV::Core::SuperCell& Build(Engine::SceneObject& root, int order) const;

 private:
  static constexpr int Looks = 5;
  Engine::Image _pictures[4][Looks];  // upper left, upper right, lower left, lower right
};

}  // namespace Puzzle::Look

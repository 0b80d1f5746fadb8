#pragma once

#include "engine/draw/PictureRenderer.h"

namespace Puzzle::Look {

// The floor of one cell, chequered with its neighbours.
class FloorTile final : public Engine::PictureRenderer {
 public:
  void OnCreate() override;
  // `distance`: from the middle of the board, 1 at its corners. The light spreads from there.
  void Light(float distance, float delay);
};

}  // namespace Puzzle::Look

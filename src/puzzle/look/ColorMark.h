#pragma once

#include "puzzle/look/Drawing.h"

namespace Puzzle::Look {

// Every colour of the game has a little shape of its own, so that players who confuse colours find what
// belongs together.
class ColorMark {
 public:
  // About 22 units in every direction at full scale. A disc when the colour is none of the palette.
  static Drawing& Add(Drawing& drawing, Engine::Vector2 at, Engine::Color color, Engine::Color ink,
                      float scale = 1);
};

}  // namespace Puzzle::Look

#pragma once

#include "puzzle/look/Drawing.h"

namespace Puzzle::Look {

// What a thing of one colour is painted with. Every colour of the game also has a symbol of its own, so that
// players who confuse colours find what belongs together.
struct Shades {
  Engine::Color face, side, rim;
  Engine::Color ink;        // reads on the face: white, or dark on the lightest colours
  const char* symbol = "";  // path data, about 22 units in every direction

  static Shades Of(Engine::Color color);

  bool IsLight() const { return ink != Drawing::White; }
  // In ink; for exits and for what is small.
  Drawing& AddSymbol(Drawing& drawing, Engine::Vector2 at, float scale) const;
  // Softer, as a part of a piece's face.
  Drawing& AddMoulded(Drawing& drawing, Engine::Vector2 at, float scale) const;
  // On a disc of its colour, for any background.
  Drawing& AddDisc(Drawing& drawing, Engine::Vector2 at, float radius) const;
};

}  // namespace Puzzle::Look

#pragma once

#include "engine/draw/Image.h"
#include "puzzle/levels/Vocabulary.h"

namespace Puzzle {

// One picture a colour; none for blockers.
struct GameColoredSprites {
  Engine::Image red, green, blue, yellow, pink, lightgreen, teal, navy, purple, orange;
};

class ScrewSpriteLibrary {
 public:
  GameColoredSprites coloredScrews, coloredScrewdrivers;

  // OutOfRangeError for what is no colour of a screw.
  Engine::Image GetScrew(ElementColor color) const;
  Engine::Image GetScrewdriver(ElementColor color) const;
};

}  // namespace Puzzle

#pragma once

#include <string>

#include "engine/ui/Picture.h"
#include "kit/Parent.h"

namespace Kit {

// A drawing that goes on to the edges of a wide window, with a picture to its left and right that is repeated
// as often as it takes.
class Panorama final : public Engine::Picture {
 public:
  Engine::Image leftSide, rightSide;
  bool mirrors = true;  // every second copy, so that each goes on where the last one ends

  void Draw(const Engine::Brush& brush) override;
  bool DrawsOutside() const override { return true; }
};

// The left edge of `sides` continues the drawing's right one, and its right edge leads up to the drawing.
Panorama& AddPanorama(Parent parent, const std::string& picture, const std::string& sides,
                      const Engine::Place& place);

}  // namespace Kit

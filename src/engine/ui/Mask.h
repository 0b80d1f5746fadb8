#pragma once

#include "engine/ui/Widget.h"

namespace Engine {

// Cuts everything below its object to its rectangle, for the eye and for touches.
class Mask final : public Widget {
 public:
  void HandDown(Inherited& below) const override;
};

// Narrows what is seen below an object to a rectangle.
void ClipTo(const Rectangle& box, Inherited& below);

}  // namespace Engine

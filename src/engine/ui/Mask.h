#pragma once

#include "engine/ui/Widget.h"

namespace Engine {

// Cuts everything below its object to its rectangle, for the eye and for touches.
class Mask final : public Widget {
 public:
  Border margins;  // reaches that far inside; below 0: outside

  void HandDown(Inherited& below) const override;
};

// Narrows what is seen below an object to a rectangle.
void ClipTo(const Rectangle& box, const Border& margins, Inherited& below);

}  // namespace Engine

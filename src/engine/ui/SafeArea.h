#pragma once

#include "engine/ui/Widget.h"

namespace Engine {

// Keeps its rectangle, a direct child of a canvas, clear of notches and system bars.
class SafeArea final : public Widget {
 public:
  bool left = true, top = true, right = true, bottom = true;

  // What is free of them, in pixels from the lower left corner.
  static Rect Pixels();

  void OnEnable() override;
  void FitSelf(Axis axis) override;
};

}  // namespace Engine

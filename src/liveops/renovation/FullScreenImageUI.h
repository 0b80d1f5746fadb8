#pragma once

#include <algorithm>

#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

namespace LiveOps {

// Scales its rectangle evenly until it covers the canvas that it lies in, also when the window changes.
class FullScreenImageUI final : public Engine::Component {
 public:
  void LateUpdate() override {
    const Engine::Canvas* canvas = Object().GetInParents<Engine::Canvas>();
    if (!canvas) return;
    const Engine::Vector2 shares =
        canvas->Need<Engine::Rectangle>().Size() / Need<Engine::Rectangle>().Size();
    const float scale = std::max(shares.x, shares.y);
    if (Object().LocalScale().x != scale) Object().SetLocalScale(scale);
  }
};

}  // namespace LiveOps

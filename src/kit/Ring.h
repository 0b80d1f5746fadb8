#pragma once

#include "engine/ui/Picture.h"

namespace Kit {

// A round bar: an arc from the top, clockwise, with round ends.
class Ring final : public Engine::Picture {
 public:
  Ring() { blocksTouches = false; }

  void Draw(const Engine::Brush& brush) override;
};

}  // namespace Kit

#pragma once

#include "engine/ui/Graphic.h"

namespace Kit {

// The dusk behind every screen of the interface.
class Sky final : public Engine::Graphic {
 public:
  void Draw(const Engine::Brush& brush) override;
};

// Faint beams to all sides, beyond the edges of any screen.
class Rays final : public Engine::Graphic {
 public:
  Rays() { blocksTouches = false; }
  void Draw(const Engine::Brush& brush) override;
};

}  // namespace Kit

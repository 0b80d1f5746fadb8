#pragma once

#include "engine/draw/PictureRenderer.h"

namespace Puzzle::Look {

// The bar of an exit in the tray's rim, with an arrow a cell, or a star where pieces with stars leave.
class ExitRenderer final : public Engine::PictureRenderer {
 public:
  static constexpr float Breadth = 40;  // in units

  int length = 1;
  Engine::Side side{};

  Engine::Image Shown() const override;

 protected:
  Engine::Color Tint() const override { return Engine::Color{1, 1, 1, color.a}; }

 private:
  struct Drawn {
    Engine::Color color;
    bool hasStars = false, isFrozen = false;
    bool operator==(const Drawn&) const = default;
  };
  Engine::Image Paint(const Drawn& look) const;

  mutable Drawn _drawn;
  mutable Engine::Image _shown;
};

}  // namespace Puzzle::Look

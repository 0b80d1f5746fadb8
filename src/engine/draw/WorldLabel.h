#pragma once

#include <string>

#include "engine/draw/WorldDrawable.h"

namespace Engine {

// Text in the plane of its object, centred on it; several lines by '\n'.
class WorldLabel final : public WorldDrawable {
 public:
  std::string text;
  float size = 0.5f;  // of the letters, in the world's units
  Color color;
  bool bold = true, italic = false;
  float outline = 0;  // in the world's units
  Color outlineColor = Color::Hex(0x1b6fa8);
  Vector2 align{0.5f, 0.5f};  // which point of the text stands on the object, from the lower left

  std::optional<Bounds> WorldBounds() const override;

 protected:
  void Draw(Painter& painter, const Projection& projection) override;
  bool Shows() const override { return !text.empty() && color.a > 0; }
};

}  // namespace Engine

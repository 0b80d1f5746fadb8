#pragma once

#include "engine/draw/ShapeArt.h"
#include "engine/ui/Picture.h"

namespace Kit {

// A rounded box that stretches over its rectangle. Its side and shadow hang out below, so that what is laid
// out inside or beside it only deals with the top. Partly filled it is a shorter box with both ends round.
class Solid final : public Engine::Picture {
 public:
  float below = 0;

  void SetArt(const Engine::BoxArt& art);
  Engine::Color FaceColor() const { return _art.color * color; }
  void Draw(const Engine::Brush& brush) override;

 private:
  // Stretched where there is room between the corners, else made for the size.
  Engine::Image ImageFor(Engine::Vector2 size) const;

  Engine::BoxArt _art;
};

}  // namespace Kit

/*
 * Keeps the art of a rounded box and paints it at the size that its rectangle and fill amount ask
 * for. SetArt has to come before Draw, which paints nothing without an image.
 */
#include "kit/Solid.h"

namespace Kit {

using namespace Engine;

void Solid::SetArt(const BoxArt& art) {
  _art = art;
  image = ShapeArt::Box(art);
  below = art.side + art.shadow;
}

Image Solid::ImageFor(Vector2 size) const {
  Border edge = image.Slices();
  if (size.y >= edge.top + edge.bottom && size.x >= edge.left + edge.right) {
    return image;
  }
  Vector2 whole{std::max(1.f, std::round(size.x)), std::max(1.f, std::round(size.y))};
  if (whole.x < edge.left + edge.right + 2) {
    return ShapeArt::Box(_art, whole);
  }
  // Only the height is too small here. Two spare units between the corners are enough to stretch
  // sideways, so one image serves all widths of this height.
  whole.x = edge.left + edge.right + 2;
  return ShapeArt::Box(_art, whole).WithSlices({.left = edge.left, .right = edge.right});
}

void Solid::Draw(const Brush& brush) {
  Rect area = Box().Area();
  float amount = fill == Fill::All ? 1 : Clamp01(fillAmount);
  if (!image || amount <= 0 || area.width <= 0 || area.height <= 0) {
    return;
  }
  // Not narrower than it is high, so that both ends stay round: 400 by 60 at 0.05 becomes 60 wide,
  // not 20.
  area.width = std::max(area.width * amount, std::min(area.width, area.height));
  area.y -= below;
  area.height += below;
  Paint(brush, ImageFor(area.Size()), area, 1);
}

}  // namespace Kit

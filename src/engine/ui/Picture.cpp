/*
 * Draws an image, or a plain white one in its place, tinted and fitted into a rectangle. Draw
 * settles the area and the clip for a partial fill, then Paint picks the faded, sliced or plain
 * way.
 */
#include "engine/ui/Picture.h"

namespace Engine {

void Picture::SetNativeSize() {
  if (image) {
    Box().SetSize(image.Size());
  }
}

LayoutWish Picture::Wish(Axis axis) const {
  if (!image || sliced) {
    return {};
  }
  return {.preferred = axis == Axis::Horizontal ? image.Size().x : image.Size().y};
}

Rect Picture::ShownArea() const {
  Rect area = Box().Area();
  if (!preserveAspect || !image || sliced) {
    return area;
  }
  Vector2 natural = image.Size();
  if (natural.x <= 0 || natural.y <= 0) {
    return area;
  }
  // The smaller ratio makes all of the image fit: 200 by 100 in a square of 100 becomes 100 by 50,
  // centred with 25 above and below.
  Vector2 size = natural * std::min(area.width / natural.x, area.height / natural.y);
  Vector2 corner = area.Min() + (area.Size() - size) / 2;
  return {corner.x, corner.y, size.x, size.y};
}

void Picture::Draw(const Brush& brush) {
  bool visible = ShownColor(brush).a > 0 || lowerColor;
  float amount = fill == Fill::All ? 1 : Clamp01(fillAmount);
  Rect area = ShownArea();
  if (!visible || amount <= 0 || area.width <= 0 || area.height <= 0) {
    return;
  }
  if (amount < 1) {
    const float width = area.width * amount;
    const Rect shown{fill == Fill::FromLeft ? area.x : area.Max().x - width, area.y, width, area.height};
    // Clipping cuts the image off instead of squeezing it. Each push needs the pop below.
    brush.painter.PushClip(brush.ToQuad(shown).Bounds());
  }
  Paint(brush, image ? image : Image::White(), area, sliced && image ? sliceScale : 0);
  if (amount < 1) {
    brush.painter.PopClip();
  }
}

void Picture::Paint(const Brush& brush, const Image& what, Rect area, float slices) const {
  Quad quad = brush.ToQuad(area);
  if (lowerColor) {
    float unit = PixelsPerUnit();
    brush.painter.DrawFaded(what, quad, {color, *lowerColor, area.Size() * unit, slices * unit},
                            brush.Fade(Tint()));
  } else if (slices > 0) {
    // The slice size is scaled by how much wider the quad is than the area.
    brush.painter.DrawSliced(what, quad, slices * quad.right.Length() / area.width, ShownColor(brush));
  } else {
    brush.painter.Draw(what, quad, ShownColor(brush));
  }
}

}  // namespace Engine

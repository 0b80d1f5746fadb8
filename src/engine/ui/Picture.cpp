#include "engine/ui/Picture.h"

#include <numbers>

namespace Engine {

namespace {

// Where a ray from the middle of the unit square leaves it; the angle in turns, clockwise from the top.
Vector2 EdgeOfSquare(float turn) {
  float angle = turn * 2 * std::numbers::pi_v<float>;
  Vector2 way{std::sin(angle), std::cos(angle)};
  return Vector2{0.5f, 0.5f} + way * (0.5f / std::max(std::abs(way.x), std::abs(way.y)));
}

bool IsUpright(const Quad& quad) {
  return std::abs(quad.right.y) < 0.01f && std::abs(quad.down.x) < 0.01f;
}

}  // namespace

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
  if (amount >= 1) {
    DrawWhole(brush, area);
  } else if (fill == Fill::Clockwise || fill == Fill::CounterClockwise) {
    DrawRound(brush, area);
  } else {
    DrawStraight(brush, area);
  }
}

void Picture::Paint(const Brush& brush, const Image& what, Rect area, float slices) const {
  Quad quad = brush.ToQuad(area);
  if (lowerColor) {
    float unit = PixelsPerUnit();
    brush.painter.DrawFaded(what, quad, {color, *lowerColor, area.Size() * unit, slices * unit},
                            brush.Fade(Tint()));
  } else if (slices > 0) {
    brush.painter.DrawSliced(what, quad, slices * quad.right.Length() / area.width, ShownColor(brush));
  } else {
    brush.painter.Draw(what, quad, ShownColor(brush));
  }
}

void Picture::DrawWhole(const Brush& brush, Rect area) const {
  Paint(brush, image ? image : Image::White(), area, sliced && image ? sliceScale : 0);
}

Color Picture::ColorAt(const Brush& brush, float share) const {
  return brush.Fade(Lerp(lowerColor.value_or(color), color, share) * Tint());
}

void Picture::DrawStraight(const Brush& brush, Rect area) const {
  float amount = Clamp01(fillAmount);
  Rect part{0, 0, 1, 1};  // shares, y up
  switch (fill) {
    case Fill::FromLeft:
      part.width = amount;
      break;
    case Fill::FromRight:
      part = {1 - amount, 0, amount, 1};
      break;
    case Fill::FromBottom:
      part.height = amount;
      break;
    default:
      part = {0, 1 - amount, 1, amount};
      break;
  }
  Rect shown{area.x + part.x * area.width, area.y + part.y * area.height, part.width * area.width,
             part.height * area.height};
  Quad quad = brush.ToQuad(shown);
  if (IsUpright(quad)) {  // cut: works for sliced images too
    Vector2 end = quad.corner + quad.right + quad.down;
    Vector2 min{std::min(quad.corner.x, end.x), std::min(quad.corner.y, end.y)};
    brush.painter.PushClip({min.x, min.y, std::abs(end.x - quad.corner.x), std::abs(end.y - quad.corner.y)});
    DrawWhole(brush, area);
    brush.painter.PopClip();
    return;
  }
  Vector2 uv{part.x, 1 - part.y - part.height}, uvEnd{part.x + part.width, 1 - part.y};
  Color upper = ColorAt(brush, 1 - uv.y), lower = ColorAt(brush, 1 - uvEnd.y);
  Vertex a{quad.corner, upper, uv}, b{quad.corner + quad.right, upper, {uvEnd.x, uv.y}};
  Vertex c{quad.corner + quad.right + quad.down, lower, uvEnd},
      d{quad.corner + quad.down, lower, {uv.x, uvEnd.y}};
  Vertex corners[] = {a, b, c, a, c, d};
  brush.painter.Triangles(corners, image ? &image : nullptr);
}

void Picture::DrawRound(const Brush& brush, Rect area) const {
  float amount = Clamp01(fillAmount);
  float way = fill == Fill::Clockwise ? 1 : -1;
  auto corner = [&](Vector2 share) {
    return Vertex{
        brush.ToPixels(area.Min() + area.Size() * share), ColorAt(brush, share.y), {share.x, 1 - share.y}};
  };
  Vertex middle = corner({0.5f, 0.5f});
  std::vector<Vertex> corners;
  float from = 0;
  for (float next : {0.125f, 0.375f, 0.625f, 0.875f, 1.f}) {  // the corners of the square lie there
    float to = std::min(next, amount);
    corners.insert(corners.end(), {middle, corner(EdgeOfSquare(way * from)), corner(EdgeOfSquare(way * to))});
    from = next;
    if (next >= amount) {
      break;
    }
  }
  brush.painter.Triangles(corners, image ? &image : nullptr);
}

}  // namespace Engine

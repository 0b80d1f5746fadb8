#include "liveops/look/SoftPicture.h"

#include <cmath>

#include "engine/draw/Screen.h"

namespace LiveOps::Look {

using namespace Engine;

SoftPicture& AddSoftPicture(Kit::Parent parent, const std::string& picture, const Place& place,
                            float softness) {
  auto& soft = AddWidget<SoftPicture>(parent, "Drawing", place);
  if (!picture.empty()) soft.image = Image::Load(picture);
  soft.softness = softness;
  return soft;
}

// The middle is drawn as ever; sides beyond the screen cost nothing. They lie on whole pixels, as the middle
// does: half a pixel beside it their outlines would fray.
void SoftPicture::Draw(const Brush& brush) {
  if (softness <= 0) return Picture::Draw(brush);
  const Quad quad = brush.ToQuad(Box().Area());
  const float from = std::round(quad.corner.x), to = std::round(quad.corner.x + quad.right.x);
  const float top = std::round(quad.corner.y), bottom = std::round(quad.corner.y + quad.down.y);
  if (to <= from || bottom <= top) return;  // while it grows out of nothing
  const float soft = softness * quad.right.x / Box().Area().width;
  const float left = std::round(from + soft), right = std::round(to - soft);
  brush.painter.PushClip({left, top, right - left, bottom - top});
  Picture::Draw(brush);
  brush.painter.PopClip();

  const Color full = ShownColor(brush);
  const auto drawSide = [&](float outside, float inside) {
    const auto corner = [&](float x, float y) {
      return Vertex{
          {x, y}, x == outside ? full.WithAlpha(0) : full, {(x - from) / (to - from), y == top ? 0.f : 1.f}};
    };
    const Vertex corners[] = {corner(outside, top), corner(inside, top),    corner(inside, bottom),
                              corner(outside, top), corner(inside, bottom), corner(outside, bottom)};
    brush.painter.Triangles(corners, &image);
  };
  if (left > 0) drawSide(from, left);
  if (right < static_cast<float>(Screen::Size().x)) drawSide(to, right);
}

}  // namespace LiveOps::Look

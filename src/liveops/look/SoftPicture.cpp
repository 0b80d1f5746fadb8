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

// The middle is drawn as ever; sides beyond the screen cost nothing.
void SoftPicture::Draw(const Brush& brush) {
  const Quad quad = brush.ToQuad(Box().Area());
  const float from = quad.corner.x, to = from + quad.right.x;
  const float soft = softness * quad.right.x / Box().Area().width;
  const float left = std::round(from + soft), right = std::round(to - soft);
  brush.painter.PushClip({left, quad.corner.y, right - left, quad.down.y});
  Picture::Draw(brush);
  brush.painter.PopClip();

  const Color full = ShownColor(brush);
  const auto drawSide = [&](float outside, float inside) {
    const auto corner = [&](float x, float share) {
      return Vertex{{x, quad.corner.y + share * quad.down.y},
                    x == outside ? full.WithAlpha(0) : full,
                    {(x - from) / quad.right.x, share}};
    };
    const Vertex corners[] = {corner(outside, 0), corner(inside, 0), corner(inside, 1),
                              corner(outside, 0), corner(inside, 1), corner(outside, 1)};
    brush.painter.Triangles(corners, &image);
  };
  if (left > 0) drawSide(from, left);
  if (right < static_cast<float>(Screen::Size().x)) drawSide(to, right);
}

}  // namespace LiveOps::Look

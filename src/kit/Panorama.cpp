#include "kit/Panorama.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Screen.h"

namespace Kit {

using namespace Engine;

Panorama& AddPanorama(Parent parent, const std::string& picture, const std::string& sides,
                      const Place& place) {
  auto& panorama = AddWidget<Panorama>(parent, "Drawing", place);
  panorama.image = Image::Load(picture);
  panorama.leftSide = panorama.rightSide = Image::Load(sides);
  return panorama;
}

// All lie on whole pixels, so that no line shows between them.
void Panorama::Draw(const Brush& brush) {
  Picture::Draw(brush);
  const Quad whole = brush.ToQuad(Box().Area());
  const float left = std::round(whole.corner.x), right = left + std::round(whole.right.x);
  const auto widthOf = [&](const Image& side) {
    return std::max(1.f, std::round(whole.right.x * side.Size().x / image.Size().x));
  };
  const auto drawSide = [&](const Image& side, float x) {
    brush.painter.Draw(side, {{x, whole.corner.y}, {widthOf(side), 0}, whole.down}, ShownColor(brush));
  };
  for (float x = left; x > 0; x -= widthOf(leftSide))
    drawSide(leftSide, x - widthOf(leftSide));
  for (float x = right; x < static_cast<float>(Screen::Size().x); x += widthOf(rightSide))
    drawSide(rightSide, x);
}

}  // namespace Kit

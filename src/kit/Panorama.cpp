/*
 * Shows a picture and fills the screen to its left and right with copies of side images.
 * AddPanorama loads one image for both sides; Draw lays the copies outwards from the picture until
 * they pass the screen's edges.
 */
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
  // Uses just the x of one edge and the y of the other, so the picture must not be turned.
  const float left = std::round(whole.corner.x), right = left + std::round(whole.right.x);
  const float top = std::round(whole.corner.y), height = std::round(whole.down.y);
  const auto widthOf = [&](const Image& side) {
    // Sides get the picture's scale: shown at half its width, a side of 500 becomes 250. Below 1
    // the loops might not advance.
    return std::max(1.f, std::round(whole.right.x * side.Size().x / image.Size().x));
  };
  const auto drawCopy = [&](const Image& side, float leftEdge, float rightEdge) {
    // A right edge that lies left of the left one gives a negative width, which mirrors the copy.
    brush.painter.Draw(side, {{leftEdge, top}, {rightEdge - leftEdge, 0}, {0, height}}, ShownColor(brush));
  };
  bool turned = false;
  // With `left` at 300 and a width of 200, copies cover 100 to 300 and -100 to 100.
  for (float x = left, width = widthOf(leftSide); x > 0; x -= width, turned = mirrors && !turned)
    turned ? drawCopy(leftSide, x, x - width) : drawCopy(leftSide, x - width, x);
  turned = false;
  const auto end = static_cast<float>(Screen::Size().x);
  for (float x = right, width = widthOf(rightSide); x < end; x += width, turned = mirrors && !turned)
    turned ? drawCopy(rightSide, x + width, x) : drawCopy(rightSide, x, x + width);
}

}  // namespace Kit

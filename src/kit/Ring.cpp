/*
 * Draws a round bar by rounding the fill amount to one of 180 steps and painting an SVG arc for
 * that step.
 */
#include "kit/Ring.h"

#include <fmt/format.h>

#include <numbers>

namespace Kit {

using namespace Engine;

namespace {

constexpr int Steps = 180;

Image Arc(int step) {
  constexpr const char* Form =
      "<svg width='200' height='200' viewBox='0 0 200 200'><path d='{}' fill='none' stroke='#fff' "
      "stroke-width='24' stroke-linecap='round'/></svg>";
  // An SVG arc that ends where it starts draws nothing, so the full ring is made of two half
  // circles.
  if (step >= Steps) {
    return Image::FromSvg(fmt::format(Form, "M100 14A86 86 0 0 1 100 186A86 86 0 0 1 100 14Z"));
  }
  float angle = 2 * std::numbers::pi_v<float> * float(step) / Steps;
  // The flag for the long way round is set past half: step 45 ends at (186, 100) with 0, step 135
  // at (14, 100) with 1.
  return Image::FromSvg(
      fmt::format(Form, fmt::format("M100 14A86 86 0 {} 1 {:.2f} {:.2f}", step * 2 > Steps ? 1 : 0,
                                    100 + 86 * std::sin(angle), 100 - 86 * std::cos(angle))));
}

}  // namespace

void Ring::Draw(const Brush& brush) {
  // A step is two degrees; a fill below 1/360 rounds to 0 and draws nothing.
  int step = int(std::lround(Clamp01(fillAmount) * Steps));
  Rect area = Box().Area();
  float size = std::min(area.width, area.height);
  if (step > 0 && size > 0) {
    Vector2 corner = area.Center() - Vector2{size, size} / 2;
    brush.painter.Draw(Arc(step), brush.ToQuad({corner.x, corner.y, size, size}), ShownColor(brush));
  }
}

}  // namespace Kit

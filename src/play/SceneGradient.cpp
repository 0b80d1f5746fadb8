/*
 * Draws a vertical gradient of two colours, and sets a pair of them so that one colour fades
 * inwards from both ends.
 */
#include "play/SceneGradient.h"

#include <array>

namespace Play {

void VerticalGradient::Draw(const Engine::Brush& brush) {
  const Engine::Rect area = Box().Area();
  const Engine::Vector2 upperLeft = brush.ToPixels({area.x, area.y + area.height});
  const Engine::Vector2 lowerRight = brush.ToPixels({area.x + area.width, area.y});
  const std::array<Engine::Painter::Stop, 2> stops{{{0, brush.Fade(top)}, {1, brush.Fade(bottom)}}};
  brush.painter.Gradient({upperLeft.x, upperLeft.y, lowerRight.x - upperLeft.x, lowerRight.y - upperLeft.y},
                         stops);
}

void SceneGradient::UpdateColors(Engine::Color color) {
  gradientTop->top = gradientBottom->bottom = color;
  // The clear ends keep the same colour with alpha 0, so only the opacity changes along the way.
  gradientTop->bottom = gradientBottom->top = color.WithAlpha(0);
}

}  // namespace Play

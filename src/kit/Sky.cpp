/*
 * Paints backgrounds without any picture: Sky fills its rectangle with a gradient of three tinted
 * colours, and Rays fans triangles out from its own origin.
 */
#include "kit/Sky.h"

#include <array>
#include <numbers>

namespace Kit {

using namespace Engine;

void Sky::Draw(const Brush& brush) {
  Color tint = ShownColor(brush);
  std::array<Painter::Stop, 3> stops{
      {{0, Color::Hex(0x4453a8)}, {0.55f, Color::Hex(0x2a3372)}, {1, Color::Hex(0x1a2050)}}};
  for (Painter::Stop& stop : stops) {
    stop.color = stop.color * tint;
  }
  Quad place = brush.ToQuad(Box().Area());
  // Only the x of the right vector and the y of the down vector go in, so the gradient stays
  // upright.
  brush.painter.Gradient({place.corner.x, place.corner.y, place.right.x, place.down.y}, stops);
}

void Rays::Draw(const Brush& brush) {
  constexpr float Far = 2600;
  // From and to, in degrees clockwise from the top: uneven, so that it doesn't look like a wheel.
  constexpr std::array<std::pair<float, float>, 8> Beams{
      {{-39, -21}, {4, 27}, {55, 81}, {103, 129}, {164, 181}, {195, 210}, {239, 266}, {283, 306}}};
  Color tint = ShownColor(brush);
  auto at = [&](float degrees) {
    // Sine for x and cosine for y put 0 degrees at the top and turn clockwise: 90 gives (2600, 0).
    float angle = degrees * std::numbers::pi_v<float> / 180;
    return Vertex{brush.ToPixels(Vector2{std::sin(angle), std::cos(angle)} * Far), tint, {}};
  };
  std::vector<Vertex> corners;
  for (auto [from, to] : Beams) {
    // Three corners make one beam: the shared centre and the two far ends.
    corners.insert(corners.end(), {Vertex{brush.ToPixels({}), tint, {}}, at(from), at(to)});
  }
  brush.painter.Triangles(corners);
}

}  // namespace Kit

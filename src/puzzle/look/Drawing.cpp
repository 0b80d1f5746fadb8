#include "puzzle/look/Drawing.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace Puzzle::Look {

using Engine::Color;

namespace {

// A paint attribute and its opacity: fill or stroke.
std::string Paint(std::string_view what, Color color) {
  auto byte = [](float value) { return static_cast<int>(std::lround(Engine::Clamp01(value) * 255)); };
  return fmt::format(" {0}=\"#{1:02x}{2:02x}{3:02x}\" {0}-opacity=\"{4:.3f}\"", what, byte(color.r),
                     byte(color.g), byte(color.b), color.a);
}

}  // namespace

Drawing& Drawing::Path(std::string_view path, Color fill) {
  _content += fmt::format("<path d=\"{}\"{}/>", path, Paint("fill", fill));
  return *this;
}

Drawing& Drawing::Solid(std::string_view path, Color color, float width) {
  _content += fmt::format("<path d=\"{}\"{}{} stroke-width=\"{}\" stroke-linejoin=\"round\"/>", path,
                          Paint("fill", color), Paint("stroke", color), width);
  return *this;
}

Drawing& Drawing::Line(std::string_view path, Color stroke, float width) {
  _content += fmt::format(
      "<path d=\"{}\" fill=\"none\"{} stroke-width=\"{}\" stroke-linecap=\"round\" "
      "stroke-linejoin=\"round\"/>",
      path, Paint("stroke", stroke), width);
  return *this;
}

Drawing& Drawing::Box(Engine::Rect place, float radius, Color fill) {
  _content += fmt::format("<rect x=\"{}\" y=\"{}\" width=\"{}\" height=\"{}\" rx=\"{}\"{}/>", place.x,
                          place.y, place.width, place.height,
                          std::min({radius, place.width / 2, place.height / 2}), Paint("fill", fill));
  return *this;
}

Drawing& Drawing::Circle(Engine::Vector2 center, float radius, Color fill) {
  _content += fmt::format("<circle cx=\"{}\" cy=\"{}\" r=\"{}\"{}/>", center.x, center.y, radius,
                          Paint("fill", fill));
  return *this;
}

Drawing& Drawing::Begin(Engine::Vector2 offset, float turn, float scale) {
  _content +=
      fmt::format("<g transform=\"translate({} {}) rotate({}) scale({})\">", offset.x, offset.y, turn, scale);
  return *this;
}

Drawing& Drawing::End() {
  _content += "</g>";
  return *this;
}

Engine::Image Drawing::Picture(Engine::Rect area) const {
  return Engine::Image::FromSvg(fmt::format(
      "<svg width=\"{0}\" height=\"{1}\" viewBox=\"{2} {3} {0} {1}\" data-pivot=\"{4} {5}\">{6}</svg>",
      area.width, area.height, area.x, area.y, -area.x / area.width, 1 + area.y / area.height, _content));
}

}  // namespace Puzzle::Look

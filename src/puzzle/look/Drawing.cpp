/*
 * Builds a picture as SVG text. Each drawing method appends one element to the content and returns
 * the drawing, so calls can be chained and later layers cover earlier ones. Outline turns cells
 * into path data that the path methods accept, and Picture wraps the collected content in an svg
 * element with size, view and pivot. Every Begin needs its End before Picture is called, or the
 * groups don't close.
 */
#include "puzzle/look/Drawing.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace Puzzle::Look {

using Engine::Color;
using Engine::Vector2;

namespace {

std::string HexOf(Color color) {
  // Clamped first, so that a channel never takes more than two hex digits; 0.5 becomes 128, or 80
  // in hex.
  auto byte = [](float value) { return static_cast<int>(std::lround(Engine::Clamp01(value) * 255)); };
  return fmt::format("#{:02x}{:02x}{:02x}", byte(color.r), byte(color.g), byte(color.b));
}

// A paint attribute and its opacity: fill or stroke.
std::string Paint(std::string_view what, Color color) {
  return fmt::format(" {0}=\"{1}\" {0}-opacity=\"{2:.3f}\"", what, HexOf(color), color.a);
}

}  // namespace

std::string Drawing::Outline(Cells cells, Inset inset, float radius) {
  std::string path;
  // Each outline becomes a closed subpath. A hole runs the other way round than the outer edge,
  // since the shape is on the right of both, and so SVG's nonzero rule leaves it open.
  for (const Engine::ShapeArt::Outline& corners : Engine::ShapeArt::Trace(cells)) {
    const std::size_t count = corners.size();
    for (std::size_t i = 0; i < count; ++i) {
      const Vector2 before = corners[i] - corners[(i + count - 1) % count];
      const Vector2 after = corners[(i + 1) % count] - corners[i];
      const Vector2 in = before / before.Length(), out = after / after.Length();
      // At the upper right corner of a cell, in is (1, 0) and out is (0, 1), which gives (-1, 1):
      // left and down, into the shape. This holds for right-angled turns; a point amid a straight
      // edge would be moved twice as far.
      const Vector2 inward{-in.y - out.y, in.x + out.x};  // the shape lies to the right of its edges
      const Vector2 at =
          corners[i] * Cell + inward * Vector2{inset.sides, inward.y > 0 ? inset.top : inset.bottom};
      const bool isOuter = in.x * out.y - in.y * out.x > 0;
      // Inner corners get rounder the deeper a layer lies, which keeps the layers parallel: an
      // inset of 10 gives 15. The minimum of 4 keeps the radius positive when a negative inset
      // widens the shape.
      const float round = isOuter ? radius : std::max(4.f, 5 + inset.sides);
      // With insets of 10 and radius 20, the upper right corner of cell (0, 0) moves to (90, 10);
      // the arc runs from (70, 10) to (90, 30).
      const Vector2 from = at - in * round, to = at + out * round;
      path += fmt::format("{}{} {}A{} {} 0 0 {:d} {} {}", i == 0 ? 'M' : 'L', from.x, from.y, round, round,
                          isOuter, to.x, to.y);
    }
    path += 'Z';
  }
  return path;
}

Engine::Rect Drawing::AreaOf(Cells cells, float around) {
  auto [left, right] = std::ranges::minmax(cells, {}, &Engine::Cell::x);
  auto [top, bottom] = std::ranges::minmax(cells, {}, &Engine::Cell::y);
  // The far corner is that of the next cell, hence the + 1. Cell (0, 0) with 10 around gives -10,
  // -10, 120, 120. The cells must not be empty.
  const Vector2 from = CornerOf({left.x, top.y}), size = CornerOf({right.x + 1, bottom.y + 1}) - from;
  return {from.x - around, from.y - around, size.x + 2 * around, size.y + 2 * around};
}

Vector2 Drawing::UpperLeftOf(Cells cells) {
  // Compares rows before columns, so the corner belongs to a covered cell: (1, 0) and (0, 1) give
  // (100, 0), where AreaOf starts at 0.
  return CornerOf(std::ranges::min(cells, {}, [](Engine::Cell cell) { return std::pair(cell.y, cell.x); }));
}

Drawing& Drawing::Shape(Cells cells, Inset inset, float radius, Color fill) {
  return Path(Outline(cells, inset, radius), fill);
}

Drawing& Drawing::Faded(std::string_view path, Engine::Rect area, Color top, Color bottom) {
  // The length of the content so far serves as the gradient's id: it grows with every layer, so
  // ids don't clash within a drawing, and equal drawings still give equal text. HexOf drops the
  // opacity, so both colours are opaque here.
  _content += fmt::format(
      "<linearGradient id='f{0}' gradientUnits='userSpaceOnUse' x1='0' x2='0' y1='{1}' y2='{2}'>"
      "<stop offset='0' stop-color='{3}'/><stop offset='1' stop-color='{4}'/></linearGradient>"
      "<path d='{5}' fill='url(#f{0})'/>",
      _content.size(), area.y, area.y + area.height, HexOf(top), HexOf(bottom), path);
  return *this;
}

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
  // The radius stops at half the shorter side: a box of 100 by 20 gets at most 10, which makes its
  // ends round.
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
  // SVG applies the rightmost step first: scale, then turn, then move. The offset is therefore not
  // scaled by its own group.
  _content +=
      fmt::format("<g transform=\"translate({} {}) rotate({}) scale({})\">", offset.x, offset.y, turn, scale);
  return *this;
}

Drawing& Drawing::End() {
  _content += "</g>";
  return *this;
}

Engine::Image Drawing::Picture(Engine::Rect area) const {
  const Vector2 size = area.Size() * (Engine::ShapeArt::CellSize / Cell);  // as renderers count
  // The pivot is a fraction of the picture, with y counted from the lower edge: an area from (-10,
  // -10) of 120 by 120 gives 0.083 and 0.917. Width and height must not be 0.
  return Engine::Image::FromSvg(fmt::format(
      "<svg width='{}' height='{}' viewBox='{} {} {} {}' data-pivot='{} {}'>{}</svg>", size.x, size.y, area.x,
      area.y, area.width, area.height, -area.x / area.width, 1 + area.y / area.height, _content));
}

}  // namespace Puzzle::Look

#include "engine/draw/WorldLabel.h"

#include <cmath>
#include <numbers>

#include "engine/values/Text.h"

namespace Engine {

std::optional<Bounds> WorldLabel::WorldBounds() const {
  constexpr float MeasureSize = 64;
  TextStyle style{.size = MeasureSize, .bold = bold, .italic = italic};
  Vector2 extent;
  for (const std::string& line : Text::Split(text, '\n')) {
    auto measured = Painter::Current().Measure(line, style);
    extent = {std::max(extent.x, measured.width), extent.y + measured.lineHeight};
  }
  extent = extent * (size / MeasureSize);
  return BoundsOf({-align.x * extent.x, -align.y * extent.y, extent.x, extent.y});
}

void WorldLabel::Draw(Painter& painter, const Projection& projection) {
  float wanted = size * projection.up.Length();
  if (wanted < 1) {
    return;
  }
  if (const float whole = std::round(wanted); std::abs(wanted - whole) < 0.01f) {
    wanted = whole;
  }
  // Letters are drawn at whole sizes of even steps and scaled by the small rest, so that a growing text is
  // drawn rarely.
  float step = std::max(1.f, std::floor(wanted / 12));
  TextStyle style{.size = std::ceil(wanted / step) * step, .bold = bold, .italic = italic};
  float scale = wanted / style.size;
  style.outline = outline * projection.up.Length() / scale;
  style.outlineColor = outlineColor;
  float turn = std::atan2(projection.right.y, projection.right.x);
  Vector2 right{std::cos(turn), std::sin(turn)}, down{-right.y, right.x};
  float squeeze = projection.right.Length() / projection.up.Length();

  std::vector<std::string> lines = Text::Split(text, '\n');
  auto first = painter.Measure(lines.front(), style);
  // The visible middle of a line is that of its capitals, not that of the font's box.
  constexpr float CapitalHeight = 0.7f;
  float height = CapitalHeight * style.size + first.lineHeight * float(lines.size() - 1);
  float baseline = CapitalHeight * style.size - (1 - align.y) * height;
  for (const std::string& line : lines) {
    float width = painter.Measure(line, style).width;
    Vector2 origin =
        projection.origin - right * (width * align.x * scale * squeeze) + down * (baseline * scale);
    painter.Text(line, style, origin, color, turn * 180 / std::numbers::pi_v<float>,
                 {scale * squeeze, scale});
    baseline += first.lineHeight;
  }
}

}  // namespace Engine

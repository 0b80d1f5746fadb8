#include "puzzle/look/ExitRenderer.h"

#include "puzzle/look/ColorMark.h"
#include "puzzle/look/Drawing.h"
#include "puzzle/look/PieceArt.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::Mix;
using Engine::Rect;
using Engine::Side;
using Engine::Vector2;

namespace {

constexpr float Depth = 9;
constexpr float MarkScale = 0.44f;

// Clockwise from an arrow that points up.
float TurnOf(Side side) {
  switch (side) {
    case Side::Top:
      return 0;
    case Side::Right:
      return 90;
    case Side::Bottom:
      return 180;
    case Side::Left:
      return 270;
  }
  return 0;
}

Rect Inside(Rect bar, float by) {
  return {bar.x + by, bar.y + by, bar.width - 2 * by, bar.height - 2 * by};
}

}  // namespace

Engine::Image ExitRenderer::Shown() const {
  const Drawn wanted{color.WithAlpha(1), variant == "2", material == PieceArt::Frozen()};
  if (!_shown || !(wanted == _drawn)) {
    _shown = Paint(wanted);
    _drawn = wanted;
  }
  return _shown;
}

Engine::Image ExitRenderer::Paint(const Drawn& look) const {
  const bool upright = side == Side::Left || side == Side::Right;
  const float extent = static_cast<float>(length) * Drawing::Cell - 10;
  const Rect bar = upright ? Rect{-Breadth / 2, -extent / 2, Breadth, extent}
                           : Rect{-extent / 2, -Breadth / 2, extent, Breadth};
  Drawing drawing;
  drawing.Box({bar.x, bar.y + Depth, bar.width, bar.height}, 16, Mix(look.color, Drawing::Night, 0.5f))
      .Box(bar, 16, Mix(look.color, Drawing::White, 0.28f))
      .Box({bar.x + 5, bar.y + 5, bar.width - 10, bar.height - 9}, 12, look.color);
  auto place = [&](float cells) {
    const float along = extent * (cells / static_cast<float>(length) - 0.5f);
    return upright ? Vector2{0, along} : Vector2{along, 0};
  };
  // Between the arrows, or on both sides of the only one.
  auto addMarks = [&](Color ink) {
    if (length == 1) {
      ColorMark::Add(drawing, place(0.18f), look.color, ink, MarkScale);
      ColorMark::Add(drawing, place(0.82f), look.color, ink, MarkScale);
    }
    for (int i = 1; i < length; ++i) {
      ColorMark::Add(drawing, place(static_cast<float>(i)), look.color, ink, MarkScale);
    }
  };
  addMarks(Mix(look.color, Drawing::White, 0.5f));
  for (int i = 0; i < length; ++i) {
    const Vector2 at = place(static_cast<float>(i) + 0.5f);
    if (look.hasStars) {
      drawing.Begin(at)
          .Path(PieceArt::Star(25), Mix(look.color, Drawing::Night, 0.55f))
          .Path(PieceArt::Star(20), Drawing::White)
          .Path(PieceArt::Star(14), Color::Hex(0xffe27a))
          .End();
    } else {
      drawing.Begin(at, TurnOf(side)).Line("M-13 6L0 -7L13 6", Drawing::White.WithAlpha(0.9f), 8).End();
    }
  }
  if (look.isFrozen) {
    drawing.Box(Inside(bar, -3), 18, Color::Hex(0xe9f8ff, 0.95f))
        .Box(Inside(bar, 3), 13, Color::Hex(0xb4e2fb, 0.9f));
    drawing.Box(Inside(bar, 12), 8, look.color.WithAlpha(0.55f));
    addMarks(look.color);
  }
  return drawing.Picture({bar.x - 8, bar.y - 8, bar.width + 16, bar.height + 16 + Depth});
}

}  // namespace Puzzle::Look

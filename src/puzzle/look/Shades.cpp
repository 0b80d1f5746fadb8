/*
 * Turns one colour into everything a coloured thing is painted with, and paints its symbol in
 * three styles. Shades::Of first mixes the shades by rule, then overrides them where the colour is
 * found in the two tables, and picks the ink last. The drawing methods only read the finished
 * shades, and each returns the drawing so that calls can be chained.
 */
#include "puzzle/look/Shades.h"

#include <array>

#include "puzzle/Utilities.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::Mix;
using Engine::Vector2;

namespace {

// Two half circles of radius 17 around the origin. It doubles as the symbol of any colour that the
// table below doesn't know.
constexpr auto DiscSymbol = "M-17 0a17 17 0 1 0 34 0a17 17 0 1 0 -34 0z";

// Colours that are easily confused have symbols that aren't.
constexpr std::array<std::pair<ElementColor, const char*>, 10> Symbols{{
    {ElementColor::Red, DiscSymbol},
    {ElementColor::Green, "M0 -21L16 0L0 21L-16 0Z"},
    {ElementColor::Lightgreen, "M-5.5 -18h11v12.5h12.5v11h-12.5v12.5h-11v-12.5h-12.5v-11h12.5z"},
    {ElementColor::Orange, "M-20 -9H20A20 20 0 0 1 -20 -9Z"},
    {ElementColor::Yellow, "M0 -18L19 15H-19Z"},
    {ElementColor::Blue, "M-15 -15h30v30h-30z"},
    {ElementColor::Purple, "M0 -18A18 18 0 1 0 18 5A16 16 0 0 1 0 -18Z"},
    {ElementColor::Navy, "M6 -21L-14 4H-2L-6 21L14 -4H2Z"},
    {ElementColor::Teal, "M0 -21C6 -11 14 -3 14 6a14 14 0 0 1 -28 0C-14 -3 -6 -11 0 -21Z"},
    {ElementColor::Pink, "M0 18C-26 1 -21 -16 -10 -16Q-3 -16 0 -8Q3 -16 10 -16C21 -16 26 1 0 18Z"},
}};

// Mixed by rule, the shades of bright colours turn muddy: these are picked by eye. Face, side, rim.
constexpr std::array<std::array<std::uint32_t, 3>, 10> PickedShades{{
    {0x7ce87a, 0x2fa644, 0xccffbc},
    {0x0f9c66, 0x06603f, 0x56dca0},
    {0xdc1626, 0x8a0820, 0xff7470},
    {0x58b4ff, 0x1c64c8, 0xb8e2ff},
    {0xffe226, 0xd48600, 0xfffab0},
    {0xf868b0, 0xb42874, 0xffbce0},
    {0x48f4ec, 0x0aa0ac, 0xccfffa},
    {0x1440d4, 0x0e248c, 0x6c94ff},
    {0xac50ec, 0x601cac, 0xdca8ff},
    {0xf98008, 0xb04400, 0xffc470},
}};

// The differences of the three channels are summed and alpha is left out. The small tolerance
// absorbs rounding, where an exact comparison of floats could miss a table entry.
bool LooksLike(Color one, Color other) {
  return std::abs(one.r - other.r) + std::abs(one.g - other.g) + std::abs(one.b - other.b) < 0.01f;
}

}  // namespace

// A colour outside the tables keeps the mixed side and rim and the disc. The symbol points at a
// string literal, so copies of the shades can outlive this call.
Shades Shades::Of(Color color) {
  color.a = 1;
  Shades shades{color, Mix(color, Drawing::Ink, 0.48f), Mix(color, Drawing::White, 0.35f), Drawing::White,
                DiscSymbol};
  for (const auto& [face, side, rim] : PickedShades) {
    if (LooksLike(color, Color::Hex(face))) {
      shades.side = Color::Hex(side);
      shades.rim = Color::Hex(rim);
    }
  }
  for (const auto& [name, symbol] : Symbols) {
    if (LooksLike(color, RUV::Core::Utilities::GetGridElementColor(name, 1))) {
      shades.symbol = symbol;
    }
  }
  // Weighted brightness, with green counting most. The yellow face 0xffe226 gives about 0.21 +
  // 0.64 + 0.01 = 0.86 and gets dark ink; the red 0xdc1626 gives about 0.25 and keeps white. This
  // must follow the table lookup, because the dark ink is mixed from the final side.
  if (0.21f * color.r + 0.72f * color.g + 0.07f * color.b > 0.75f) {
    shades.ink = Mix(shades.side, Drawing::Ink, 0.58f);
  }
  return shades;
}

Drawing& Shades::AddSymbol(Drawing& drawing, Vector2 at, float scale) const {
  if (!IsLight()) {
    drawing.Begin(at + Vector2{0, 4 * scale}, 0, scale).Solid(symbol, side, 6).End();
  }
  return drawing.Begin(at, 0, scale).Solid(symbol, ink, 6).End();
}

Drawing& Shades::AddMoulded(Drawing& drawing, Vector2 at, float scale) const {
  // On light colours a pale copy lies below a dark symbol; on the others a dark copy lies below a
  // pale one.
  const Color below = IsLight() ? Mix(rim, Drawing::White, 0.5f) : side;
  const Color above = IsLight() ? Mix(side, ink, 0.4f) : Mix(rim, Drawing::White, 0.72f);
  drawing.Begin(at + Vector2{0, 4 * scale}, 0, scale).Solid(symbol, below, 6).End();
  return drawing.Begin(at, 0, scale).Solid(symbol, above, 6).End();
}

Drawing& Shades::AddDisc(Drawing& drawing, Vector2 at, float radius) const {
  drawing.Circle(at, radius + 3, Mix(side, Drawing::Ink, 0.6f)).Circle(at, radius, face);
  // The symbol scales with the disc while the ring stays 3 units wide: radius 16 gives scale 0.5,
  // so a symbol of 22 units reaches 11.
  return AddSymbol(drawing, at, radius / 32);
}

}  // namespace Puzzle::Look

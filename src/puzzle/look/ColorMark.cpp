/*
 * Draws a small mark whose shape depends on the colour it stands for. Add finds the path by
 * comparing that colour with the palette, then draws it in the ink colour, moved and scaled.
 */
#include "puzzle/look/ColorMark.h"

#include <array>

#include "puzzle/Utilities.h"

namespace Puzzle::Look {

using Engine::Color;
using Puzzle::ElementColor;

namespace {

struct Mark {
  ElementColor color;
  const char* path;
};

// The arc ends 0.1 beside its start, since an SVG arc between equal points draws nothing.
constexpr auto Disc = "M0 -20A20 20 0 1 1 -0.1 -20Z";

// Colours that are easily confused have shapes that aren't.
constexpr std::array Marks{
    Mark{ElementColor::Red, Disc},
    Mark{ElementColor::Green, "M0 -22L19 0L0 22L-19 0Z"},
    Mark{ElementColor::Lightgreen, "M-7 -20H7V-7H20V7H7V20H-7V7H-20V-7H-7Z"},
    Mark{ElementColor::Orange, "M-21 -9H21A21 21 0 0 1 -21 -9Z"},
    Mark{ElementColor::Yellow, "M0 -19L20 15H-20Z"},
    Mark{ElementColor::Blue, "M-17 -17H17V17H-17Z"},
    Mark{ElementColor::Purple, "M4 -21A21 21 0 1 0 21 7A19 19 0 0 1 4 -21Z"},
    Mark{ElementColor::Navy, "M-21 -7H21V7H-21Z"},
    Mark{ElementColor::Teal, "M0 -24C5 -12 16 -5 16 6A16 16 0 0 1 -16 6C-16 -5 -5 -12 0 -24Z"},
    Mark{ElementColor::Pink,
         "M0 19C-32 0 -22 -20 -11 -18C-4 -17 0 -11 0 -8C0 -11 4 -17 11 -18C22 -20 32 0 0 19Z"},
};

const char* PathOf(Color color) {
  for (const Mark& mark : Marks) {
    const Color known = RUV::Core::Utilities::GetGridElementColor(mark.color, 1);
    // Opacity doesn't count, but the rest has to match exactly: a slightly darkened blue already
    // gets the disc.
    if (known.r == color.r && known.g == color.g && known.b == color.b) {
      return mark.path;
    }
  }
  return Disc;
}

}  // namespace

Drawing& ColorMark::Add(Drawing& drawing, Engine::Vector2 at, Color color, Color ink, float scale) {
  // The line of width 6 adds 3 units around the path.
  return drawing.Begin(at, 0, scale).Solid(PathOf(color), ink, 6).End();
}

}  // namespace Puzzle::Look

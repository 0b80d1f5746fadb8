/*
 * Draws the screws and screwdrivers, one picture for each of the ten colours, and keeps them in a
 * library that is made on first request. Both drawings lay down all the dark outlines before any
 * lighter part, so that the parts share one outline with no dark seam where they meet.
 */
#include "puzzle/look/Screws.h"

#include "engine/base/Run.h"
#include "puzzle/Utilities.h"
#include "puzzle/look/Shades.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::Image;

namespace {

// Seen from the side, so that it is not taken for a colour's symbol.
Image Screw(Color color) {
  constexpr auto Head = "M-26 -3V-17Q-26 -33 -9 -35H-8V-28H8V-35H9Q26 -33 26 -17V-3Z";
  constexpr auto Shank = "M-9 0H9V31L0 44L-9 31Z", Thread = "M-12 12l24 -5M-12 22l24 -5M-11 32l22 -5";
  Drawing drawing;
  drawing.Begin({0, -4}, 32, 0.9f)
      .Solid(Head, Drawing::Ink, 11)
      .Solid(Shank, Drawing::Ink, 7)
      .Line(Thread, Drawing::Ink, 10)
      .Path(Shank, Color::Hex(0x5c6888))
      .Line(Thread, Drawing::White, 4.5f)
      .Solid(Head, Drawing::White, 5)
      .Path(Head, color)
      .End();
  // Drawn after End, so the symbol stays upright while the screw is tilted. The place is worked
  // out for the tilt: a point 16 above the origin of the head, scaled by 0.9, turned by 32 and
  // moved up 4, lands near (7.6, -16.2).
  Shades::Of(color).AddSymbol(drawing, {7, -16}, 0.48f);
  return drawing.Picture({-44, -50, 88, 100});
}

Image Screwdriver(Color color) {
  constexpr auto Grip = "M-13 -2v-5q-4 -3 -4 -9v-16q0 -13 17 -13t17 13v16q0 6 -4 9v5z";
  constexpr auto Blade = "M-3.5 0h7v26l4 6l-2 13h-11l-2 -13l4 -6z";
  const Shades shades = Shades::Of(color);
  Drawing drawing;
  drawing.Begin({0, 2}, -42, 0.95f)
      .Solid(Grip, Drawing::Ink, 12)
      .Solid(Blade, Drawing::Ink, 7)
      .Solid(Blade, Drawing::Steel, 1)
      .Solid(Grip, Drawing::White, 6)
      .Path(Grip, color)
      .Box({-13, -7, 26, 5}, 0, shades.side)
      .End();
  shades.AddSymbol(drawing, {-16, -16}, 0.52f);
  return drawing.Picture({-50, -50, 100, 100});
}

GameColoredSprites InAllColors(Image (*draw)(Color)) {
  auto in = [draw](ElementColor color) { return draw(RUV::Core::Utilities::GetGridElementColor(color, 1)); };
  // The values are matched to the members of GameColoredSprites by position alone, so this order
  // must follow their declaration.
  return {in(ElementColor::Red),    in(ElementColor::Green), in(ElementColor::Blue),
          in(ElementColor::Yellow), in(ElementColor::Pink),  in(ElementColor::Lightgreen),
          in(ElementColor::Teal),   in(ElementColor::Navy),  in(ElementColor::Purple),
          in(ElementColor::Orange)};
}

}  // namespace

std::shared_ptr<const ScrewSpriteLibrary> Screws() {
  static Engine::RunLocal<std::shared_ptr<const ScrewSpriteLibrary>> library;
  // The pointer is empty until the first call. The library is filled completely before it is
  // stored, and from then on it is only handed out as const.
  if (!*library) {
    auto made = std::make_shared<ScrewSpriteLibrary>();
    made->coloredScrews = InAllColors(Screw);
    made->coloredScrewdrivers = InAllColors(Screwdriver);
    *library = made;
  }
  return *library;
}

}  // namespace Puzzle::Look

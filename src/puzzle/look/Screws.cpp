#include "puzzle/look/Screws.h"

#include "engine/base/Run.h"
#include "puzzle/Utilities.h"
#include "puzzle/look/ColorMark.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::Image;
using Engine::Mix;
using Puzzle::ElementColor;

namespace {

constexpr Color Edge = Color::Hex(0x141a44);

Image Screw(Color color) {
  Drawing drawing;
  drawing.Circle({0, 4}, 22, Edge).Circle({0, 0}, 22, Drawing::White).Circle({0, 0}, 17.5f, color);
  // The driver fits into the mark of their colour.
  ColorMark::Add(drawing, {0, 1.5f}, color, Mix(color, Drawing::Night, 0.55f), 0.48f);
  ColorMark::Add(drawing, {}, color, Drawing::White, 0.45f);
  return drawing.Picture({-23, -23, 46, 50});
}

Image Screwdriver(Color color) {
  Drawing drawing;
  constexpr auto Blade = "M-40 0H0";
  constexpr auto Grip = "M8 0H32";
  drawing.Begin({0, 0}, -45)
      .Line(Blade, Edge, 20)
      .Line(Grip, Edge, 42)
      .Line(Blade, Color::Hex(0xe6ebff), 10)
      .Line("M-40 -5V5", Color::Hex(0xe6ebff), 8)
      .Line(Grip, Drawing::White, 33)
      .Line(Grip, color, 25)
      .Line("M8 -5H32", Mix(color, Drawing::White, 0.45f), 5)
      .End();
  ColorMark::Add(drawing, Engine::Vector2{14, -14}, color, Drawing::White, 0.42f);
  return drawing.Picture({-50, -50, 100, 100});
}

Puzzle::GameColoredSprites InAllColors(Image (*draw)(Color)) {
  auto in = [draw](ElementColor color) { return draw(RUV::Core::Utilities::GetGridElementColor(color, 1)); };
  return {in(ElementColor::Red),    in(ElementColor::Green), in(ElementColor::Blue),
          in(ElementColor::Yellow), in(ElementColor::Pink),  in(ElementColor::Lightgreen),
          in(ElementColor::Teal),   in(ElementColor::Navy),  in(ElementColor::Purple),
          in(ElementColor::Orange)};
}

}  // namespace

std::shared_ptr<const Puzzle::ScrewSpriteLibrary> Screws() {
  static Engine::RunLocal<std::shared_ptr<const Puzzle::ScrewSpriteLibrary>> library;
  if (!*library) {
    auto made = std::make_shared<Puzzle::ScrewSpriteLibrary>();
    made->coloredScrews = InAllColors(Screw);
    made->coloredScrewdrivers = InAllColors(Screwdriver);
    *library = made;
  }
  return *library;
}

}  // namespace Puzzle::Look

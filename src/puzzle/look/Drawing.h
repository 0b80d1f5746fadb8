#pragma once

#include <span>
#include <string>
#include <string_view>

#include "engine/draw/ShapeArt.h"

namespace Puzzle::Look {

using Cells = std::span<const Engine::Cell>;

// How far inside the edges of its cells a layer of a shape ends.
struct Inset {
  float sides = 0, top = sides, bottom = sides;
};

// Collects the layers of a picture. All measures are units, y down; a cell of the board is 100.
class Drawing {
 public:
  static constexpr float Cell = 100;
  static constexpr Engine::Color Ink = Engine::Color::Hex(0x150f30);
  static constexpr Engine::Color White{1, 1, 1, 1};
  static constexpr Engine::Color Steel = Engine::Color::Hex(0xe6ecf8);

  // The rounded outline of cells, as path data.
  static std::string Outline(Cells cells, Inset inset, float radius);
  static Engine::Rect AreaOf(Cells cells, float around = 0);
  static Engine::Vector2 UpperLeftOf(Cells cells);  // the corner of the first cell in the top row
  static Engine::Vector2 CornerOf(Engine::Cell cell) { return {float(cell.x) * Cell, float(cell.y) * Cell}; }

  Drawing& Path(std::string_view path, Engine::Color fill);
  Drawing& Shape(Cells cells, Inset inset, float radius, Engine::Color fill);
  // From one colour at the top of `area` to another one at its bottom.
  Drawing& Faded(std::string_view path, Engine::Rect area, Engine::Color top, Engine::Color bottom);
  // Filled, with corners that are rounded by a line of that width around it.
  Drawing& Solid(std::string_view path, Engine::Color color, float width);
  Drawing& Line(std::string_view path, Engine::Color stroke, float width);
  Drawing& Box(Engine::Rect place, float radius, Engine::Color fill);  // x, y: the upper left corner
  Drawing& Circle(Engine::Vector2 center, float radius, Engine::Color fill);
  // What is added in between is moved, turned (degrees, clockwise) and scaled.
  Drawing& Begin(Engine::Vector2 offset, float turn = 0, float scale = 1);
  Drawing& End();

  // The picture shows `area`; its pivot is the point (0, 0). Equal drawings give the same picture.
  Engine::Image Picture(Engine::Rect area) const;

 private:
  std::string _content;
};

}  // namespace Puzzle::Look

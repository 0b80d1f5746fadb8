#pragma once

#include <span>
#include <string>
#include <string_view>

#include "engine/draw/ShapeArt.h"

namespace Puzzle::Look {

// Collects the layers of a picture. All measures are units, y down; a cell of the board is 112.
class Drawing {
 public:
  static constexpr float Cell = Engine::ShapeArt::CellSize;
  static constexpr Engine::Color Night = Engine::Color::Hex(0x0a0e28);
  static constexpr Engine::Color White{1, 1, 1, 1};

  Drawing& Path(std::string_view path, Engine::Color fill);
  // Filled, with corners that are rounded by a line of that width around it.
  Drawing& Solid(std::string_view path, Engine::Color color, float width);
  Drawing& Line(std::string_view path, Engine::Color stroke, float width);
  Drawing& Box(Engine::Rect place, float radius, Engine::Color fill);  // x, y: the upper left corner
  Drawing& Circle(Engine::Vector2 center, float radius, Engine::Color fill);
  // What is added in between is moved, turned (degrees, clockwise) and scaled.
  Drawing& Begin(Engine::Vector2 offset, float turn = 0, float scale = 1);
  Drawing& End();

  // The picture shows `area`; its pivot is the point (0, 0).
  Engine::Image Picture(Engine::Rect area) const;

 private:
  std::string _content;
};

}  // namespace Puzzle::Look

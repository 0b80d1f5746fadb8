#pragma once

#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "engine/draw/Image.h"

namespace Engine {

// One place of a shape; x grows to the right, y downwards.
struct Cell {
  int x = 0, y = 0;
  auto operator<=>(const Cell&) const = default;
};

// The look of a quarter of a cell, by which of the neighbours at its corner belong to the same wall.
enum class QuarterEdge { None, Horizontal, Vertical, InnerCorner, OuterCorner };

enum class Side { Left, Right, Top, Bottom };

// Mixes a colour towards another one by a share, as the look's recipe asks for.
Color Mix(Color from, Color to, float share);

// A rounded solid box that stretches to any size: buttons, panels, capsules, bars, badges.
struct BoxArt {
  Color color;
  float radius = 48;
  float side = 16;                 // how far the side shows below; the image reaches down over it
  std::optional<Color> sideColor;  // else the colour, half way to night
  float rim = 8;                   // its width; 0: none
  std::optional<Color> rimColor;   // else the colour, a third towards white
  float shadow = 0;                // reaches this far below the side
  float inset = 0;                 // room around the box, for what stands out of it

  bool operator==(const BoxArt&) const = default;
};

// Draws the solid things of the game: every one is the same rounded shape in four layers, shadow, side, rim
// and face. In its units a cell is 112. Pictures of cells have their pivot at the upper left corner of cell
// (0, 0).
class ShapeArt {
 public:
  static constexpr float CellSize = 112;

  // The corners of the shape's edges in cells: outlines clockwise, holes the other way round.
  using Outline = std::vector<Vector2>;
  static std::vector<Outline> Trace(std::span<const Cell> cells);
  // The rounded path of a shape as SVG path data, in units.
  static std::string Path(std::span<const Cell> cells, float inset, float radius, float innerRadius,
                          Vector2 offset = {});

  static Image Piece(std::span<const Cell> cells, Color color);
  // The cells of a wall around cell (0, 0) that give one of its quarters this edge.
  static std::vector<Cell> AroundQuarter(bool right, bool bottom, QuarterEdge edge);
  // The plain shape in one colour: highlights, targets, shades.
  static Image Flat(std::span<const Cell> cells, Color color, float inset = 5, float radius = 26);

  // Carries its slices, so that Painter::DrawSliced stretches it.
  static Image Box(const BoxArt& box);
  // The same at one size, in units.
  static Image Box(const BoxArt& box, Vector2 size);
};

}  // namespace Engine

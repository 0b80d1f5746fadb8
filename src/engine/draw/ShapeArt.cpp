/*
 * Builds pictures of cell shapes and boxes as SVG text and turns them into images. For cells,
 * Trace walks the open edges into outlines, Path insets and rounds these into path data, and Piece
 * or Flat paints that path in one or more layers. Picture then wraps the content so that the pivot
 * falls on the point (0, 0). Boxes skip the tracing and stack rounded rectangles. Layers are
 * appended from back to front, as later SVG elements cover earlier ones.
 */
#include "engine/draw/ShapeArt.h"

#include <fmt/format.h>

#include <array>
#include <cmath>
#include <map>
#include <set>

#include "engine/base/Errors.h"

namespace Engine {
namespace {

constexpr Color Night = Color::Hex(0x0a0e28);
constexpr Color White{1, 1, 1, 1};
constexpr float Size = ShapeArt::CellSize;

constexpr std::array<Cell, 4> Steps{{{1, 0}, {0, 1}, {-1, 0}, {0, -1}}};  // clockwise, y down

std::string Fill(Color color) {
  // 0.5 becomes 128, written as 80; values outside 0 to 1 are clamped, so there are always two
  // digits.
  auto byte = [](float value) { return int(std::lround(Clamp01(value) * 255)); };
  std::string text =
      fmt::format(" fill=\"#{:02x}{:02x}{:02x}\"", byte(color.r), byte(color.g), byte(color.b));
  return color.a < 1 ? text + fmt::format(" fill-opacity=\"{:.3f}\"", color.a) : text;
}

std::string Shape(const std::string& path, Color color) {
  return fmt::format("<path d=\"{}\"{}/>", path, Fill(color));
}

std::string Rounded(Rect place, float radius, Color color) {
  // At most half the shorter side, so 48 on a box 60 high becomes 30; a negative radius becomes 0.
  radius = std::max(0.f, std::min({radius, place.width / 2, place.height / 2}));
  return fmt::format("<rect x=\"{:.2f}\" y=\"{:.2f}\" width=\"{:.2f}\" height=\"{:.2f}\" rx=\"{:.2f}\"{}/>",
                     place.x, place.y, place.width, place.height, radius, Fill(color));
}

std::string Circle(Vector2 center, float radius, Color color) {
  return fmt::format("<circle cx=\"{:.2f}\" cy=\"{:.2f}\" r=\"{:.2f}\"{}/>", center.x, center.y, radius,
                     Fill(color));
}

// `area` is what the picture shows, y down; the pivot is the point (0, 0).
Image Picture(Rect area, const std::string& content) {
  // The pivot counts y from the bottom, the area from the top. An area from -10 to 122 on both
  // axes gives 10 / 132 across and 122 / 132 up.
  Vector2 pivot{-area.x / area.width, 1 + area.y / area.height};
  return Image::FromSvg(fmt::format(
      "<svg width=\"{0}\" height=\"{1}\" viewBox=\"{2} {3} {0} {1}\" data-pivot=\"{4} {5}\">{6}</svg>",
      area.width, area.height, area.x, area.y, pivot.x, pivot.y, content));
}

Rect BoundsOf(std::span<const Cell> cells) {
  if (cells.empty()) {
    throw ArgumentError("A shape needs at least one cell.");
  }
  auto [left, right] = std::ranges::minmax(cells, {}, &Cell::x);
  auto [top, bottom] = std::ranges::minmax(cells, {}, &Cell::y);
  // Both end cells count, hence the 1: x from 0 to 2 is 3 cells, 336 units.
  return {left.x * Size, top.y * Size, (right.x - left.x + 1) * Size, (bottom.y - top.y + 1) * Size};
}

}  // namespace

Color Mix(Color from, Color to, float share) {
  return Lerp(from, to, share).WithAlpha(from.a);
}

std::vector<ShapeArt::Outline> ShapeArt::Trace(std::span<const Cell> cells) {
  // The set drops duplicates, which would otherwise add their edges twice.
  std::set<Cell> filled(cells.begin(), cells.end());
  // Every open edge runs clockwise around its cell; from a corner at most two set out.
  std::map<Cell, std::set<int>> open;
  for (Cell cell : filled) {
    const std::array<Cell, 4> corners{
        {cell, {cell.x + 1, cell.y}, {cell.x + 1, cell.y + 1}, {cell.x, cell.y + 1}}};
    for (int direction = 0; direction < 4; ++direction) {
      // The neighbour to the left of the walking direction: for the top edge, which runs right, it
      // is the cell above. An edge between two filled cells isn't open.
      Cell outward = Steps[(direction + 3) % 4];
      if (!filled.contains({cell.x + outward.x, cell.y + outward.y})) {
        open[corners[direction]].insert(direction);
      }
    }
  }
  std::vector<Outline> outlines;
  while (!open.empty()) {
    Outline outline;
    // The smallest corner left is the leftmost, then the topmost. The outline turns there, so
    // starting on it adds no needless point.
    const Cell start = open.begin()->first;
    Cell at = start;
    int direction = *open.begin()->second.begin();
    int before = -1;
    do {
      auto edges = open.find(at);
      if (before >= 0) {
        // Cells that touch at a corner only stay apart: the sharpest turn to the right comes first.
        for (int turn : {1, 0, 3}) {
          // A turn of 1 is to the right, 0 straight on and 3 to the left.
          if (int next = (before + turn) % 4; edges->second.contains(next)) {
            direction = next;
            break;
          }
        }
      }
      // Each edge is walked once, and emptied corners leave the map, which is what ends the outer
      // loop.
      edges->second.erase(direction);
      if (edges->second.empty()) {
        open.erase(edges);
      }
      // Straight runs add no points: two cells side by side give 4 corners, not 6.
      if (direction != before) {
        outline.push_back({float(at.x), float(at.y)});
      }
      before = direction;
      at = {at.x + Steps[direction].x, at.y + Steps[direction].y};
    } while (at != start);
    outlines.push_back(std::move(outline));
  }
  return outlines;
}

std::string ShapeArt::Path(std::span<const Cell> cells, float inset, float radius, float innerRadius,
                           Vector2 offset) {
  std::string path;
  for (const Outline& outline : Trace(cells)) {
    std::size_t count = outline.size();
    auto direction = [&](std::size_t from) {
      Vector2 edge = outline[(from + 1) % count] - outline[from % count];
      return edge / edge.Length();
    };
    auto corner = [&](std::size_t i) {
      Vector2 in = direction(i + count - 1), out = direction(i);
      // The sum of both edges' inward normals, so each edge moves by the inset. At the upper left
      // corner of a cell it is (1, 1), and an inset of 5 puts the corner at (5, 5).
      Vector2 inward{-in.y - out.y, in.x + out.x};  // the shape lies to the right of its edges
      return outline[i % count] * Size + inward * inset + offset;
    };
    for (std::size_t i = 0; i < count; ++i) {
      Vector2 in = direction(i + count - 1), out = direction(i), at = corner(i);
      // The cross product is positive for a right turn, a corner that sticks out; a left turn is a
      // notch and takes the inner radius.
      bool outer = in.x * out.y - in.y * out.x > 0;
      // Half the shorter neighbouring edge, so that two curves on one edge can't overlap.
      float room = std::min((at - corner(i + count - 1)).Length(), (corner(i + 1) - at).Length()) / 2;
      float r = std::min(outer ? radius : innerRadius, room);
      // With a corner at (5, 5) and a radius of 26, the curve runs from (5, 31) to (31, 5), with
      // the corner as its control point.
      Vector2 from = at - in * r, to = at + out * r;
      path += fmt::format("{}{:.2f} {:.2f}Q{:.2f} {:.2f} {:.2f} {:.2f}", i == 0 ? 'M' : 'L', from.x, from.y,
                          at.x, at.y, to.x, to.y);
    }
    path += 'Z';
  }
  return path;
}

Image ShapeArt::Piece(std::span<const Cell> cells, Color color) {
  constexpr float SideDepth = 12, ShadowDepth = 24;
  auto path = [&](float inset, float down, float radius) {
    return Path(cells, inset, radius, radius * 0.45f, {0, down});
  };
  // Shadow, side, rim and face. The face is set 6 further in than the rim and 3 down, which leaves
  // the rim 9 broad above and 3 below.
  std::string content = Shape(path(5, ShadowDepth, 26), Color::Hex(0x060a24, 0.38f));
  content += Shape(path(5, SideDepth, 26), Mix(color, Night, 0.48f));
  content += Shape(path(5, 0, 26), Mix(color, White, 0.3f));
  content += Shape(path(11, 3, 21), Mix(color, White, 0.06f));
  for (Cell cell : cells) {
    Vector2 center{(cell.x + 0.5f) * Size, (cell.y + 0.5f) * Size};
    content += Circle(center + Vector2{0, 3}, 25, Mix(color, Night, 0.3f));
    content += Circle(center, 25, Mix(color, White, 0.2f));
    content += Circle(center + Vector2{0, 1.5f}, 20, Mix(color, White, 0.08f));
  }
  Rect area = BoundsOf(cells);
  // Room for the shadow is added below only, so the pivot stays at the corner of cell (0, 0).
  area.height += ShadowDepth;
  return Picture(area, content);
}

std::vector<Cell> ShapeArt::AroundQuarter(bool right, bool bottom, QuarterEdge edge) {
  // x and y point from the cell to the quarter's corner. At the lower right, Horizontal gives 3 by
  // 2 cells with their edge below, and OuterCorner the 2 by 2 block alone.
  int x = right ? 1 : -1, y = bottom ? 1 : -1;
  bool beside = edge != QuarterEdge::Vertical && edge != QuarterEdge::OuterCorner;
  bool above = edge != QuarterEdge::Horizontal && edge != QuarterEdge::OuterCorner;
  std::vector<Cell> cells{{0, 0}, {-x, 0}, {0, -y}, {-x, -y}};  // inwards the wall goes on
  if (beside) {
    cells.insert(cells.end(), {{x, 0}, {x, -y}});
  }
  if (above) {
    cells.insert(cells.end(), {{0, y}, {-x, y}});
  }
  // InnerCorner has both neighbours but lacks this diagonal cell, which makes the notch.
  if (edge == QuarterEdge::None) {
    cells.push_back({x, y});
  }
  return cells;
}

Image ShapeArt::Flat(std::span<const Cell> cells, Color color, float inset, float radius) {
  // A negative inset grows the shape past its cells, so the picture widens by as much on every
  // side.
  float room = std::max(0.f, -inset);
  Rect area = BoundsOf(cells);
  area = {area.x - room, area.y - room, area.width + 2 * room, area.height + 2 * room};
  return Picture(area, Shape(Path(cells, inset, radius, radius * 0.45f), color));
}

Image ShapeArt::Box(const BoxArt& box) {
  // With the default box this is 57, and the image is 116 by 132. Slices of 57, and 73 at the
  // bottom, leave a strip of 2 to stretch each way, clear of the curves.
  float corner = std::ceil(box.radius + box.rim + 1);
  float below = box.side + box.shadow;
  Image image = Box(box, {2 * (corner + box.inset) + 2, 2 * (corner + box.inset) + 2 + below});
  float edge = corner + box.inset;
  return image.WithSlices({edge, edge, edge, edge + below});
}

Image ShapeArt::Box(const BoxArt& box, Vector2 size) {
  // What remains after the inset, the side and the shadow, so the size must exceed these.
  Rect top{box.inset, box.inset, size.x - 2 * box.inset, size.y - 2 * box.inset - box.side - box.shadow};
  std::string content;
  if (box.shadow > 0) {
    content += Rounded({top.x, top.y + box.side + box.shadow, top.width, top.height}, box.radius,
                       Color::Hex(0x060a24, 0.38f));
  }
  if (box.side > 0) {
    // The side is the top's rectangle made longer; the layers above cover all but its lower end.
    content += Rounded({top.x, top.y, top.width, top.height + box.side}, box.radius,
                       box.sideColor.value_or(Mix(box.color, Night, 0.5f)));
  }
  if (box.rim > 0) {
    content += Rounded(top, box.radius, box.rimColor.value_or(Mix(box.color, White, 0.35f)));
    // The light comes from above: the rim is a little broader there.
    Rect face{top.x + box.rim, top.y + box.rim + 1, top.width - 2 * box.rim, top.height - 2 * box.rim - 2};
    // The face's radius shrinks with the rim, from 48 to 42 at a rim of 8, so that the band
    // follows the corner.
    content += Rounded(face, box.radius - box.rim * 0.75f, box.color);
  } else {
    content += Rounded(top, box.radius, box.color);
  }
  return Image::FromSvg(
      fmt::format("<svg width=\"{0:.2f}\" height=\"{1:.2f}\" viewBox=\"0 0 {0:.2f} {1:.2f}\">{2}</svg>",
                  size.x, size.y, content));
}

}  // namespace Engine

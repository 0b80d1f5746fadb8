/*
 * Finds places on a shape from its cells, turning cell coordinates with y down into positions with
 * y up. BadgePlace builds on IconPlace, and that on CenterOf; the lists must hold at least one
 * cell.
 */
#include "puzzle/look/CellPlaces.h"

#include <algorithm>
#include <cmath>

namespace Puzzle::Look {

using Engine::Vector2;
using Engine::Vector3;

Vector3 MiddleOf(Cell cell) {
  // Cell (2, 1) has its middle at (2.5, -1.5).
  return {static_cast<float>(cell.x) + 0.5f, -static_cast<float>(cell.y) - 0.5f, 0};
}

Vector3 CenterOf(const CellList& cells) {
  auto [left, right] = std::ranges::minmax(cells, {}, &Cell::x);
  auto [top, bottom] = std::ranges::minmax(cells, {}, &Cell::y);
  return (MiddleOf({left.x, top.y}) + MiddleOf({right.x, bottom.y})) / 2;
}

static Vector3 NearestMiddle(const CellList& cells, Vector3 point) {
  return MiddleOf(std::ranges::min(cells, {}, [&](Cell cell) { return (MiddleOf(cell) - point).Length(); }));
}

Vector3 IconPlace(const CellList& cells) {
  constexpr float IconHalf = 0.3f;
  const Vector3 center = CenterOf(cells);
  auto isCovered = [&](Vector2 corner) {
    return std::ranges::any_of(cells, [&](Cell cell) {
      const Vector2 away = MiddleOf(cell).XY() - center.XY() - corner * IconHalf;
      return std::abs(away.x) < 0.5f && std::abs(away.y) < 0.5f;
    });
  };
  // The icon's corners lie 0.3 from the centre on both axes. A 2x2 square covers all four; an L of
  // three cells misses one, so the icon moves onto a cell.
  if (isCovered({-1, -1}) && isCovered({1, -1}) && isCovered({-1, 1}) && isCovered({1, 1})) {
    return center;
  }
  return NearestMiddle(cells, center);
}

Vector3 BadgePlace(const CellList& cells) {
  const Vector3 icon = IconPlace(cells);
  const bool isCorner = icon.x == std::round(icon.x) && icon.y == std::round(icon.y);
  // The nudge settles ties to the right and down: two cells side by side have their icon at (1,
  // -0.5), and the right one gets the badge.
  return isCorner ? icon : NearestMiddle(cells, icon + Vector3{0.01f, -0.01f, 0});
}

}  // namespace Puzzle::Look

/*
 * Works out areas and camera sizes: the box around a set of points, the orthographic size for a
 * box, and the area that a rectangle covers.
 */
#include "presentation/common/ScreenHelper.h"

#include <limits>

namespace LoomwickCommon::Helpers {

using Engine::Rect;
using Engine::Vector2;

Rect ScreenHelper::CalculateTargetsBoundingBox(const std::vector<Vector2>& points) {
  constexpr float infinity = std::numeric_limits<float>::infinity();
  // Starts inside out, so that the first point replaces all four limits.
  Vector2 min{infinity, infinity}, max{-infinity, -infinity};
  for (Vector2 point : points) {
    min = {std::min(min.x, point.x), std::min(min.y, point.y)};
    max = {std::max(max.x, point.x), std::max(max.y, point.y)};
  }
  return {min.x, min.y, max.x - min.x, max.y - min.y};
}

float ScreenHelper::CalculateOrthographicSize(const Rect& box, float cameraAspect, float padding) {
  // An orthographic size is half the height seen, and width is height times aspect. A box 10 wide
  // and 4 high at aspect 0.5 with padding 1 gives 10 / 1 + 1 = 11.
  return std::max(box.width, box.height) / (2 * cameraAspect) + padding;
}

Rect ScreenHelper::GetScreenCoordinates(const Engine::Rectangle& rect) {
  const auto corners = rect.WorldCorners();
  // Corners 0 and 2 lie opposite each other, so their difference is the size.
  const Vector2 size = (corners[2] - corners[0]).XY();
  return {corners[0].x, corners[0].y, size.x, size.y};
}

}  // namespace LoomwickCommon::Helpers

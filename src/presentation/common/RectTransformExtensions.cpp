/*
 * Measures and places interface rectangles: finds points of them in a camera's world, compares two
 * of them, sets the distances of their edges and works out a scale for fitting. The methods are
 * static and keep no state between calls. The setters for the edges change one coordinate of an
 * offset and write the other back as it was.
 */
#include "presentation/common/RectTransformExtensions.h"

#include <fmt/format.h>

#include "engine/draw/Screen.h"
#include "framework/Debug.h"

namespace LoomwickCommon::Extensions {

using Engine::Rectangle;
using Engine::Vector2;
using Engine::Vector3;

Vector3 RectTransformExtensions::GetWorldPosition(const Rectangle& rect,
                                                  RectTransformWorldPos positionToRequest,
                                                  const Engine::Camera* camera, float pointsOffset) {
  const Engine::Rect bounds = rect.WorldBounds();
  if (!camera) camera = Engine::Camera::Main();
  if (!camera) throw Engine::NullReferenceError("There is no camera.");

  const float middle = Engine::Screen::Size().x / 2;
  Vector2 point;
  // The offset is added before the camera converts the point, and a positive one moves up or right
  // whichever edge is asked for. With Bottom at 100 and an offset of 10 the point is at 110,
  // inside the rectangle. Middle ignores it.
  switch (positionToRequest) {
    case RectTransformWorldPos::Top:
      point = {middle, bounds.Max().y + pointsOffset};
      break;
    case RectTransformWorldPos::Bottom:
      point = {middle, bounds.y + pointsOffset};
      break;
    case RectTransformWorldPos::Left:
      point = {bounds.x + pointsOffset, rect.Height()};
      break;
    case RectTransformWorldPos::Right:
      point = {bounds.Max().x + pointsOffset, rect.Height()};
      break;
    case RectTransformWorldPos::Middle:
      point = {rect.Width() / 2, rect.Height()};
      break;
    default:
      return bounds.Min();
  }
  // The second argument is the distance from the camera: one that stands at z -10 gets 10, which
  // reaches the plane z = 0.
  return camera->ScreenToWorld(point, -camera->Object().Position().z);
}

Engine::Rect RectTransformExtensions::GetWorldRect(const Rectangle& rect) {
  const auto corners = rect.WorldCorners();
  for (const Vector3& corner : corners) {
    Quillon::Debug::Log(fmt::format("({}, {}, {})", corner.x, corner.y, corner.z));
  }
  // Size() doesn't include scaling, so the scale in the world is applied here: 100 wide at scale 2
  // gives 200.
  const Vector2 size = rect.Size() * rect.Object().WorldScale().XY();
  return {corners[0].x, corners[0].y, size.x, size.y};
}

// Compares the distance between the two positions with the threshold; the sizes play no part. A
// distance equal to the threshold gives false.
bool RectTransformExtensions::Overlap(const Rectangle& a, const Rectangle& b, float threshold) {
  return (a.Object().Position() - b.Object().Position()).Length() < threshold;
}
int RectTransformExtensions::OverlapFromSideX(const Rectangle& a, const Rectangle& b) {
  return a.LocalPosition().x > b.LocalPosition().x ? -1 : 0;
}

void RectTransformExtensions::SetLeft(Rectangle& rect, float left) {
  rect.SetOffsetMin({left, rect.OffsetMin().y});
}
void RectTransformExtensions::SetRight(Rectangle& rect, float right) {
  // The upper offset counts outwards from the anchor, so an inward distance changes sign: 20 from
  // the right is stored as -20. SetTop does the same.
  rect.SetOffsetMax({-right, rect.OffsetMax().y});
}
void RectTransformExtensions::SetTop(Rectangle& rect, float top) {
  rect.SetOffsetMax({rect.OffsetMax().x, -top});
}
void RectTransformExtensions::SetBottom(Rectangle& rect, float bottom) {
  rect.SetOffsetMin({rect.OffsetMin().x, bottom});
}

float RectTransformExtensions::GetScaleDifference(const Rectangle* rect, const Rectangle& other) {
  if (!rect) return 1;
  const Vector2 own = rect->Size(), room = other.Size();
  // The side that is relatively longer decides. 200 by 100 in a room of 100 by 100: 2 > 1, so the
  // widths give 100 / 200 = 0.5. The heights alone would give 1 and let it stick out.
  return own.x / own.y > room.x / room.y ? room.x / own.x : room.y / own.y;
}

}  // namespace LoomwickCommon::Extensions

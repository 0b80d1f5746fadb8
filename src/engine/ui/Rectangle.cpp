/*
 * Works out the size and place of an interface object from its anchors, pivot, position and size,
 * and serves its scene object as placement rule. Setters write into one Place and then announce
 * the change: a new position concerns this object's place alone, while a new size, pivot or anchor
 * goes through ShapeChanged, which also reaches the children. Size is found on demand, with the
 * parent's size where the anchors are spread, and kept until ShapeChanged drops it.
 */
#include "engine/ui/Rectangle.h"

#include "engine/ui/Canvas.h"

namespace Engine {

Place Place::Center(Vector2 size, Vector2 position) {
  return {.position = position, .size = size};
}

Place Place::At(Vector2 anchor, Vector2 size, Vector2 position) {
  return {anchor, anchor, anchor, position, size};
}

Place Place::Fill(float left, float bottom, float right, float top) {
  // The margins become a negative size, and the pivot moves by half their difference. Fill(10, 0,
  // 30, 0) in a parent 400 wide gives size -40 and position -10: 360 wide, from 10 to 370.
  return {
      {0, 0}, {1, 1}, {0.5f, 0.5f}, {(left - right) / 2, (bottom - top) / 2}, {-left - right, -bottom - top}};
}

Place Place::Top(float height, float distance) {
  // Size 0 between anchors 0 and 1 is the parent's full width. The pivot on the upper edge makes
  // the distance count downwards from there.
  return {{0, 1}, {1, 1}, {0.5f, 1}, {0, -distance}, {0, height}};
}
Place Place::Bottom(float height, float distance) {
  return {{0, 0}, {1, 0}, {0.5f, 0}, {0, distance}, {0, height}};
}
Place Place::Left(float width, float distance) {
  return {{0, 0}, {0, 1}, {0, 0.5f}, {distance, 0}, {width, 0}};
}
Place Place::Right(float width, float distance) {
  return {{1, 0}, {1, 1}, {1, 0.5f}, {-distance, 0}, {width, 0}};
}

void Rectangle::OnAttached() {
  Object().SetPlacementRule(this);
}
void Rectangle::OnEnable() {
  Object().SetPlacementRule(this);
}
void Rectangle::OnDestroy() {
  Object().SetPlacementRule(nullptr);
}

void Rectangle::Put(const Place& place) {
  _place = place;
  ShapeChanged();
}

void Rectangle::SetAnchorMin(Vector2 anchor) {
  SetAnchors(anchor, _place.anchorMax);
}
void Rectangle::SetAnchorMax(Vector2 anchor) {
  SetAnchors(_place.anchorMin, anchor);
}
void Rectangle::SetAnchors(Vector2 min, Vector2 max) {
  if (_place.anchorMin != min || _place.anchorMax != max) {
    _place.anchorMin = min;
    _place.anchorMax = max;
    ShapeChanged();
  }
}

void Rectangle::SetPivot(Vector2 pivot) {
  if (_place.pivot != pivot) {
    _place.pivot = pivot;
    ShapeChanged();
  }
}

void Rectangle::SetAnchoredPosition(Vector2 position) {
  if (_place.position != position) {
    _place.position = position;
    // Neither the size nor the area around the pivot changes, so the kept size and the children's
    // anchors stay valid.
    Object().PlaceChanged();
  }
}

void Rectangle::SetSizeDelta(Vector2 size) {
  if (_place.size != size) {
    _place.size = size;
    ShapeChanged();
  }
}

void Rectangle::SetOffsetMin(Vector2 offset) {
  // The upper right corner stays. With pivot 0.5, width 100 and position 0, moving the left offset
  // from -50 to -30 gives width 80 and position 10; the right offset is still 50.
  Vector2 move = offset - OffsetMin();
  _place.size = _place.size - move;
  _place.position += move * (Vector2{1, 1} - _place.pivot);
  ShapeChanged();
}

void Rectangle::SetOffsetMax(Vector2 offset) {
  Vector2 move = offset - OffsetMax();
  _place.size += move;
  _place.position += move * _place.pivot;
  ShapeChanged();
}

Rectangle* Rectangle::Parent() const {
  SceneObject* parent = Object().Parent();
  return parent ? parent->Get<Rectangle>() : nullptr;
}

void Rectangle::ParentChanged() {
  ShapeChanged();
}

void Rectangle::ShapeChanged() {
  _sizeKnown = false;
  Object().PlaceChanged();
  for (SceneObject* child : Object().Children()) {
    auto* box = child->Get<Rectangle>();
    if (!box) {
      continue;
    }
    // Held by one point, a child keeps its size and merely moves. A stretched one changes size
    // with this one, so its own children need the same treatment.
    if (box->_place.anchorMin == box->_place.anchorMax) {
      child->PlaceChanged();
    } else {
      box->ShapeChanged();
    }
  }
}

Vector2 Rectangle::Size() const {
  if (!_sizeKnown) {
    _size = FindSize();
    _sizeKnown = true;
  }
  return _size;
}

Vector2 Rectangle::FindSize() const {
  if (_canvas && _canvas->IsRoot()) {
    return _canvas->UnitSize();
  }
  Vector2 stretch = _place.anchorMax - _place.anchorMin;
  if (stretch == Vector2{}) {
    return _place.size;
  }
  Rectangle* parent = Parent();
  // The size adds to the span between the anchors: -40 with anchors 0 to 1 in a parent 400 wide is
  // 360.
  return parent ? _place.size + stretch * parent->Size() : _place.size;
}

void Rectangle::SetSize(Vector2 size) {
  Rectangle* parent = Parent();
  Vector2 stretched = parent ? (_place.anchorMax - _place.anchorMin) * parent->Size() : Vector2{};
  SetSizeDelta(size - stretched);
}

Rect Rectangle::Area() const {
  Vector2 size = Size();
  return {-size.x * _place.pivot.x, -size.y * _place.pivot.y, size.x, size.y};
}

std::array<Vector3, 4> Rectangle::WorldCorners() const {
  Rect area = Area();
  const Matrix& world = Object().WorldMatrix();
  return {world.Point({area.x, area.y}), world.Point({area.x, area.y + area.height}),
          world.Point({area.x + area.width, area.y + area.height}),
          world.Point({area.x + area.width, area.y})};
}

Rect Rectangle::WorldBounds() const {
  auto corners = WorldCorners();
  Vector2 min = corners[0].XY(), max = min;
  for (Vector3 corner : corners) {
    min = {std::min(min.x, corner.x), std::min(min.y, corner.y)};
    max = {std::max(max.x, corner.x), std::max(max.y, corner.y)};
  }
  return {min.x, min.y, max.x - min.x, max.y - min.y};
}

bool Rectangle::Contains(Vector2 screenPoint, const Border& margins) const {
  const Matrix& world = Object().WorldMatrix();
  // The cross product of the two axes is the area that a unit square covers; at 0 no screen point
  // can be led back to local coordinates.
  bool flat = std::abs(world.right.x * world.up.y - world.right.y * world.up.x) < 1e-9f;  // scaled to nothing
  Rect area = Area();
  area = {area.x + margins.left, area.y + margins.bottom, area.width - margins.left - margins.right,
          area.height - margins.top - margins.bottom};
  return !flat && area.Contains(ToLocal(screenPoint));
}

// Where the anchors hold the pivot, in the parent's coordinates.
Vector2 Rectangle::AnchorPoint() const {
  Rectangle* parent = Parent();
  if (!parent) {
    return {};
  }
  Rect area = parent->Area();
  // Between spread anchors the pivot picks the point: anchors 0 to 1 and pivot 0.25 in a parent
  // 400 wide give 100 from its left edge.
  return area.Min() + area.Size() * (_place.anchorMin + (_place.anchorMax - _place.anchorMin) * _place.pivot);
}

Vector3 Rectangle::LocalPosition() const {
  if (_canvas && _canvas->IsRoot()) {
    return {_canvas->ScreenSize() * _place.pivot, _depth};
  }
  return {AnchorPoint() + _place.position, _depth};
}

void Rectangle::SetLocalPosition(Vector3 position) {
  _depth = position.z;
  _place.position = position.XY() - AnchorPoint();
}

}  // namespace Engine

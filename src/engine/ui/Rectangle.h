#pragma once

#include <array>
#include <vector>

#include "engine/draw/Image.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"

namespace Engine {

class Canvas;
class Widget;

// Where a rectangle stands in its parent. Anchors are shares of the parent's size; y goes up.
struct Place {
  Vector2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f};
  Vector2 pivot{0.5f, 0.5f};
  Vector2 position;        // of the pivot, from the anchors
  Vector2 size{100, 100};  // beyond the anchors

  static Place Center(Vector2 size, Vector2 position = {});
  // Held by one point of the parent: {0, 1} is its upper left corner, where the pivot lies too.
  static Place At(Vector2 anchor, Vector2 size, Vector2 position = {});
  // The whole parent, less the margins.
  static Place Fill(float left = 0, float bottom = 0, float right = 0, float top = 0);
  // A strip along an edge of the parent, `distance` inside it.
  static Place Top(float height, float distance = 0);
  static Place Bottom(float height, float distance = 0);
  static Place Left(float width, float distance = 0);
  static Place Right(float width, float distance = 0);
};

// The place and size of an interface object, in reference units. A screen canvas maps them to pixels, so the
// world coordinates of interface objects are pixels from the lower left corner.
class Rectangle final : public Component, public PlacementRule {
 public:
  void OnAttached() override;
  void OnEnable() override;
  void OnDestroy() override;

  void Put(const Place& place);
  const Place& GetPlace() const { return _place; }

  Vector2 AnchorMin() const { return _place.anchorMin; }
  Vector2 AnchorMax() const { return _place.anchorMax; }
  void SetAnchorMin(Vector2 anchor);
  void SetAnchorMax(Vector2 anchor);
  void SetAnchors(Vector2 min, Vector2 max);
  Vector2 Pivot() const { return _place.pivot; }
  void SetPivot(Vector2 pivot);
  Vector2 AnchoredPosition() const { return _place.position; }
  void SetAnchoredPosition(Vector2 position);
  Vector2 SizeDelta() const { return _place.size; }
  void SetSizeDelta(Vector2 size);
  // The distances of the lower left and upper right corners from their anchors.
  Vector2 OffsetMin() const { return _place.position - _place.size * _place.pivot; }
  Vector2 OffsetMax() const { return OffsetMin() + _place.size; }
  void SetOffsetMin(Vector2 offset);
  void SetOffsetMax(Vector2 offset);

  Vector2 Size() const;
  float Width() const { return Size().x; }
  float Height() const { return Size().y; }
  // Keeps the anchors.
  void SetSize(Vector2 size);
  void SetWidth(float width) { SetSize({width, Size().y}); }
  void SetHeight(float height) { SetSize({Size().x, height}); }
  // Its area in its own coordinates, whose origin is the pivot.
  Rect Area() const;

  // Lower left, upper left, upper right, lower right.
  std::array<Vector3, 4> WorldCorners() const;
  // The upright area around the corners; for a screen canvas in pixels.
  Rect WorldBounds() const;
  // `margins` make it smaller, below 0 larger.
  bool Contains(Vector2 screenPoint, const Border& margins = {}) const;
  Vector2 ToLocal(Vector2 screenPoint) const { return Object().ToLocal(screenPoint).XY(); }

  // The rectangle of the parent object; nullptr at the top.
  Rectangle* Parent() const;

  Vector3 LocalPosition() const override;
  void SetLocalPosition(Vector3 position) override;
  void ParentChanged() override;

  // What works on this rectangle now, in the order of enabling.
  const std::vector<Widget*>& Widgets() const { return _widgets; }
  Canvas* OwnCanvas() const { return _canvas; }  // enabled or not

 private:
  friend class Widget;
  friend class Canvas;

  Vector2 AnchorPoint() const;
  Vector2 FindSize() const;
  // After a change of size or pivot: what is anchored to this rectangle moves too.
  void ShapeChanged();

  Place _place;
  float _depth = 0;
  std::vector<Widget*> _widgets;
  Canvas* _canvas = nullptr;
  mutable Vector2 _size;
  mutable bool _sizeKnown = false;
};

}  // namespace Engine

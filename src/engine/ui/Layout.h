#pragma once

#include "engine/ui/Widget.h"

namespace Engine {

// What an element asks of the layout around it; replaces what its picture, label or own layout ask.
class LayoutItem final : public Widget {
 public:
  bool ignoreLayout = false;  // layouts pass over the object
  // Below 0: left to the other widgets.
  Vector2 min{-1, -1}, preferred{-1, -1}, flexible{-1, -1};
};

// All wishes of an element together; none below 0.
LayoutWish WishOf(const Rectangle& box, Axis axis);

// Lays out a rectangle and everything below it now instead of at the end of the frame.
void RebuildLayoutNow(Rectangle& box);

constexpr float Along(Vector2 v, Axis axis) {
  return axis == Axis::Horizontal ? v.x : v.y;
}

// Base of what places the children of its object.
class LayoutGroup : public Widget {
 public:
  Border padding;
  // Where the children stand when there is room left: from the upper left, 0 to 1.
  Vector2 alignment{0, 0};

 protected:
  // The active children that take part, in their order.
  std::vector<Rectangle*> Elements() const;
  float PaddingAlong(Axis axis) const;
  float PaddingBefore(Axis axis) const { return axis == Axis::Horizontal ? padding.left : padding.top; }
  // `start` from the left or the top of the rectangle.
  static void PutElement(Rectangle& element, Axis axis, float start, float size);
  static void PutElement(Rectangle& element, Axis axis, float start);
};

// Children in one row or column.
class LineLayout : public LayoutGroup {
 public:
  float spacing = 0;
  bool reversed = false;
  bool controlWidth = false, controlHeight = false;  // gives the children the sizes that they ask for
  bool expandWidth = false, expandHeight = false;    // shares the room that is left among all

  LayoutWish Wish(Axis axis) const override;
  void Arrange(Axis axis) override;

 protected:
  explicit LineLayout(Axis line) : _line(line) {}

 private:
  struct Sizes {
    float min, preferred, flexible;
  };
  bool Controls(Axis axis) const { return axis == Axis::Horizontal ? controlWidth : controlHeight; }
  bool Expands(Axis axis) const { return axis == Axis::Horizontal ? expandWidth : expandHeight; }
  Sizes SizesOf(const Rectangle& element, Axis axis) const;
  void ArrangeAlong(Axis axis, const std::vector<Rectangle*>& elements);
  void ArrangeAcross(Axis axis, const std::vector<Rectangle*>& elements);

  Axis _line;
};

class HorizontalLayout final : public LineLayout {
 public:
  HorizontalLayout() : LineLayout(Axis::Horizontal) {}
};

class VerticalLayout final : public LineLayout {
 public:
  VerticalLayout() : LineLayout(Axis::Vertical) {}
};

// Children of one size in rows, filled from the upper left.
class GridLayout final : public LayoutGroup {
 public:
  Vector2 cellSize{100, 100};
  Vector2 spacing;
  int columns = 0;  // 0: as many as fit; with `rows` set: as many as it takes
  int rows = 0;

  LayoutWish Wish(Axis axis) const override;
  void Arrange(Axis axis) override;

 private:
  int Columns(int count) const;
  int ColumnsThatFit() const;
};

// Gives its own rectangle the size that its content asks for.
class Fitter final : public Widget {
 public:
  bool width = true, height = true;

  void FitSelf(Axis axis) override;
};

// Covers its parent with a rectangle that keeps its shape.
class AspectFitter final : public Widget {
 public:
  float aspect = 1;  // width by height

  void FitSelf(Axis axis) override;
};

}  // namespace Engine

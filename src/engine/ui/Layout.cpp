/*
 * Works out how big interface rectangles wish to be and puts them in place, one axis at a time.
 * RebuildLayoutNow walks the whole tree for the widths and then again for the heights, since the
 * rows of a grid can depend on a width that is already settled. Within a pass a rectangle is
 * fitted, then its children are arranged, and then the walk goes down to them. Wishes come the
 * other way, gathered from the elements through WishOf at each call and not stored.
 */
#include "engine/ui/Layout.h"

namespace Engine {

namespace {

void Override(float& value, float wish) {
  value = wish >= 0 ? wish : value;
}

void ArrangeTree(SceneObject& object, Axis axis) {
  if (auto* box = object.Get<Rectangle>()) {
    const auto& widgets = box->Widgets();
    // Every widget fits before the first one arranges, because the layouts read the size that
    // FitSelf may just have changed.
    for (Widget* widget : widgets) {
      widget->FitSelf(axis);
    }
    for (Widget* widget : widgets) {
      widget->Arrange(axis);
    }
  }
  for (SceneObject* child : object.Children()) {
    if (child->ActiveSelf()) {
      ArrangeTree(*child, axis);
    }
  }
}

const LayoutItem* ItemOf(const Rectangle& box) {
  for (const Widget* widget : box.Widgets()) {
    if (auto* item = dynamic_cast<const LayoutItem*>(widget)) {
      return item;
    }
  }
  return nullptr;
}

Vector2 WithAlong(Vector2 v, Axis axis, float value) {
  return axis == Axis::Horizontal ? Vector2{value, v.y} : Vector2{v.x, value};
}

}  // namespace

LayoutWish WishOf(const Rectangle& box, Axis axis) {
  LayoutWish all{0, 0, 0};
  for (const Widget* widget : box.Widgets()) {
    LayoutWish wish = widget->Wish(axis);
    // The largest wish counts, not the sum. Starting from 0 keeps out the -1 that GridLayout
    // returns as flexible.
    all.min = std::max(all.min, wish.min);
    all.preferred = std::max(all.preferred, wish.preferred);
    all.flexible = std::max(all.flexible, wish.flexible);
  }
  if (const LayoutItem* item = ItemOf(box)) {
    Override(all.min, Along(item->min, axis));
    Override(all.preferred, Along(item->preferred, axis));
    Override(all.flexible, Along(item->flexible, axis));
  }
  // An item with min 50 and preferred 20 ends up with 50 for both.
  all.preferred = std::max(all.preferred, all.min);
  return all;
}

void RebuildLayoutNow(Rectangle& box) {
  ArrangeTree(box.Object(), Axis::Horizontal);
  ArrangeTree(box.Object(), Axis::Vertical);
}

std::vector<Rectangle*> LayoutGroup::Elements() const {
  std::vector<Rectangle*> elements;
  for (SceneObject* child : Object().Children()) {
    Rectangle* box = child->ActiveSelf() ? child->Get<Rectangle>() : nullptr;
    if (!box) {
      continue;
    }
    const LayoutItem* item = ItemOf(*box);
    if (!item || !item->ignoreLayout) {
      elements.push_back(box);
    }
  }
  return elements;
}

float LayoutGroup::PaddingAlong(Axis axis) const {
  return axis == Axis::Horizontal ? padding.left + padding.right : padding.top + padding.bottom;
}

void LayoutGroup::PutElement(Rectangle& element, Axis axis, float start, float size) {
  // The anchors go to the upper left corner, so that the parent's size no longer matters.
  float anchor = axis == Axis::Horizontal ? 0 : 1;
  element.SetAnchors(WithAlong(element.AnchorMin(), axis, anchor),
                     WithAlong(element.AnchorMax(), axis, anchor));
  element.SetSizeDelta(WithAlong(element.SizeDelta(), axis, size));
  float pivot = Along(element.Pivot(), axis);
  // Vertical positions count upwards, so going down is negative: start 10, size 40 and pivot 0.5
  // give 30 horizontally and -10 - 20 = -30 vertically.
  float position = axis == Axis::Horizontal ? start + size * pivot : -start - size * (1 - pivot);
  element.SetAnchoredPosition(WithAlong(element.AnchoredPosition(), axis, position));
}

void LayoutGroup::PutElement(Rectangle& element, Axis axis, float start) {
  PutElement(element, axis, start, Along(element.Size(), axis));
}

LineLayout::Sizes LineLayout::SizesOf(const Rectangle& element, Axis axis) const {
  // A child whose size isn't controlled can't shrink, so its present size is both min and
  // preferred. Expanding only widens the room that it stands in.
  if (!Controls(axis)) {
    float size = Along(element.Size(), axis);
    return {size, size, Expands(axis) ? 1.f : 0.f};
  }
  LayoutWish wish = WishOf(element, axis);
  return {wish.min, wish.preferred, Expands(axis) ? std::max(wish.flexible, 1.f) : wish.flexible};
}

LayoutWish LineLayout::Wish(Axis axis) const {
  LayoutWish total{0, 0, 0};
  auto elements = Elements();
  for (const Rectangle* element : elements) {
    Sizes sizes = SizesOf(*element, axis);
    if (axis == _line) {
      total.min += sizes.min + spacing;
      total.preferred += sizes.preferred + spacing;
      total.flexible += sizes.flexible;
    } else {
      total.min = std::max(total.min, sizes.min);
      total.preferred = std::max(total.preferred, sizes.preferred);
      total.flexible = std::max(total.flexible, sizes.flexible);
    }
  }
  // The loop added a spacing for each element, but there is one gap fewer: three elements with
  // spacing 5 need 10, not 15.
  float more = PaddingAlong(axis) - (axis == _line && !elements.empty() ? spacing : 0);
  return {total.min + more, total.preferred + more, total.flexible};
}

void LineLayout::Arrange(Axis axis) {
  auto elements = Elements();
  if (reversed) {
    std::reverse(elements.begin(), elements.end());
  }
  axis == _line ? ArrangeAlong(axis, elements) : ArrangeAcross(axis, elements);
}

void LineLayout::ArrangeAlong(Axis axis, const std::vector<Rectangle*>& elements) {
  LayoutWish total = Wish(axis);
  float size = Along(Box().Size(), axis);
  float start = PaddingBefore(axis);
  float perFlexible = 0;
  if (size > total.preferred) {
    if (total.flexible > 0) {
      // With size 300, preferred 200 and 2 flexible in total, each flexible unit gets 50.
      perFlexible = (size - total.preferred) / total.flexible;
    } else {
      start += (size - total.preferred) * Along(alignment, axis);
    }
  } else if (!Controls(axis)) {
    // The difference is 0 or less here: size 100, preferred 140 and alignment 0.5 move the start
    // by -20, so that the line sticks out equally at both ends.
    start += (size - total.preferred) * Along(alignment, axis);
  }
  // Between the least and the wished sizes everyone gives way by the same share.
  float share = total.preferred > total.min ? Clamp01((size - total.min) / (total.preferred - total.min)) : 1;
  // A size of 150 between totals of 100 and 200 gives a share of 0.5, which puts each element
  // halfway between its own two sizes.
  for (Rectangle* element : elements) {
    Sizes sizes = SizesOf(*element, axis);
    float room = Lerp(sizes.min, sizes.preferred, share) + sizes.flexible * perFlexible;
    if (Controls(axis)) {
      PutElement(*element, axis, start, room);
    } else {
      PutElement(*element, axis, start + (room - sizes.preferred) * Along(alignment, axis));
    }
    start += room + spacing;
  }
}

void LineLayout::ArrangeAcross(Axis axis, const std::vector<Rectangle*>& elements) {
  float inner = Along(Box().Size(), axis) - PaddingAlong(axis);
  for (Rectangle* element : elements) {
    Sizes sizes = SizesOf(*element, axis);
    float most = sizes.flexible > 0 ? std::max(inner, sizes.min) : sizes.preferred;
    // Inner 100, min 20 and preferred 60 give a room of 60, or of 100 when the element is
    // flexible. The upper bound is kept from falling below min, since std::clamp is undefined for
    // such a range.
    float room = Controls(axis) ? std::clamp(inner, sizes.min, std::max(most, sizes.min)) : sizes.preferred;
    float start = PaddingBefore(axis) + (inner - room) * Along(alignment, axis);
    if (Controls(axis)) {
      PutElement(*element, axis, start, room);
    } else {
      PutElement(*element, axis, start);
    }
  }
}

int GridLayout::ColumnsThatFit() const {
  float inner = Box().Width() - PaddingAlong(Axis::Horizontal);
  // Columns have one gap fewer than cells, so a spacing is added to the room: 320 with cells of
  // 100 and spacing 10 gives 330 / 110 = 3. The small addition keeps rounding from losing a column
  // that just fits, and the lower bound of the divisor avoids dividing by 0.
  return std::max(1,
                  static_cast<int>((inner + spacing.x + 0.001f) / std::max(cellSize.x + spacing.x, 0.001f)));
}

int GridLayout::Columns(int count) const {
  if (columns > 0) {
    return columns;
  }
  // Rounds up, so 7 elements in 3 rows take 3 columns. The result stays at least 1 because the
  // callers divide by it.
  return rows > 0 ? std::max(1, (count + rows - 1) / rows) : ColumnsThatFit();
}

LayoutWish GridLayout::Wish(Axis axis) const {
  int count = static_cast<int>(Elements().size());
  bool horizontal = axis == Axis::Horizontal;
  float step = Along(cellSize + spacing, axis);
  auto sizeOf = [&](int cells) {
    return PaddingAlong(axis) + std::max(0.f, cells * step - Along(spacing, axis));
  };
  if (horizontal && columns <= 0 && rows <= 0) {
    // With neither number set the wish is nearly square: 7 elements prefer 3 columns and need at
    // least one. The present width isn't asked, as a Fitter may be about to set it from this wish.
    int square = static_cast<int>(std::ceil(std::sqrt(static_cast<float>(count))));
    return {sizeOf(std::min(count, 1)), sizeOf(square), -1};
  }
  int width = Columns(count);
  int cells = horizontal ? std::min(width, std::max(count, columns)) : (count + width - 1) / width;
  return {sizeOf(cells), sizeOf(cells), -1};
}

void GridLayout::Arrange(Axis axis) {
  auto elements = Elements();
  int count = static_cast<int>(elements.size());
  if (count == 0) {
    return;
  }
  int width = Columns(count);
  int used = axis == Axis::Horizontal ? std::min(width, count) : (count + width - 1) / width;
  float step = Along(cellSize + spacing, axis);
  float needed = used * step - Along(spacing, axis);
  float left = Along(Box().Size(), axis) - PaddingAlong(axis) - needed;
  float start = PaddingBefore(axis) + left * Along(alignment, axis);
  for (int i = 0; i < count; ++i) {
    int cell = axis == Axis::Horizontal ? i % width : i / width;
    PutElement(*elements[i], axis, start + cell * step, Along(cellSize, axis));
  }
}

void Fitter::FitSelf(Axis axis) {
  if (axis == Axis::Horizontal ? width : height) {
    Vector2 size = Box().Size();
    // The wish takes in every widget on this object, so a layout beside the Fitter sets the size
    // and then arranges its children in it.
    Box().SetSize(WithAlong(size, axis, WishOf(Box(), axis).preferred));
  }
}

void AspectFitter::FitSelf(Axis) {
  const Rectangle* parent = Box().Parent();
  if (parent && aspect > 0) {
    const Vector2 room = parent->Size();
    // A parent of 400 by 300 with aspect 2 gives 600 by 300, enough to cover it both ways. Both
    // sides are set in either pass.
    Box().SetSize({std::max(room.x, room.y * aspect), std::max(room.y, room.x / aspect)});
  }
}

}  // namespace Engine

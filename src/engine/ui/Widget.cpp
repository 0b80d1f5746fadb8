/*
 * Enters widgets into their rectangle's list while they are enabled, and maps their coordinates to
 * pixels counted downward from the top.
 */
#include "engine/ui/Widget.h"

#include "engine/ui/Graphic.h"

namespace Engine {

Vector2 Brush::ToPixels(Vector2 point) const {
  Vector3 world = place.Point(point);
  return {world.x, targetHeight - world.y};
}

Quad Brush::ToQuad(Rect area) const {
  // The top left corner, followed by the edges to the top right and the bottom left.
  Vector2 corner = ToPixels({area.x, area.y + area.height});
  return {corner, ToPixels(area.Max()) - corner, ToPixels(area.Min()) - corner};
}

void Widget::OnAttached() {
  Object().GetOrAdd<Rectangle>();
}

void Widget::OnEnable() {
  auto& widgets = Box()._widgets;
  // Removed first, so that enabling twice doesn't list it twice.
  std::erase(widgets, this);
  auto isGraphic = [](const Widget* widget) { return dynamic_cast<const Graphic*>(widget) != nullptr; };
  // Pictures lie below what else draws on the same object, whichever came first.
  auto place = isGraphic(this) ? std::find_if_not(widgets.begin(), widgets.end(), isGraphic) : widgets.end();
  widgets.insert(place, this);
}

void Widget::OnDisable() {
  if (auto* box = Get<Rectangle>()) {
    std::erase(box->_widgets, this);
  }
}

}  // namespace Engine

/*
 * Turns the insets of the device into anchors, so that the rectangle fills the part of the screen
 * inside them.
 */
#include "engine/ui/SafeArea.h"

#include "engine/base/Device.h"
#include "engine/draw/Screen.h"

namespace Engine {

Rect SafeArea::Pixels() {
  Vector2 screen = Screen::Size();
  Device::Insets insets = Device::Current().insets;
  return {insets.left, insets.bottom, std::max(0.f, screen.x - insets.left - insets.right),
          std::max(0.f, screen.y - insets.top - insets.bottom)};
}

void SafeArea::OnEnable() {
  Widget::OnEnable();
  FitSelf(Axis::Horizontal);
}

void SafeArea::FitSelf(Axis) {
  Vector2 screen = Screen::Size();
  Rect safe = Pixels();
  Vector2 min = safe.Min() / screen, max = safe.Max() / screen;
  Rectangle& box = Box();
  // Anchors are shares, so pixels need no conversion to units: an inset of 100 at the top of 2000
  // pixels gives 0.95.
  box.SetAnchors({left ? min.x : 0, bottom ? min.y : 0}, {right ? max.x : 1, top ? max.y : 1});
  box.SetSizeDelta({});
  box.SetAnchoredPosition({});
}

}  // namespace Engine

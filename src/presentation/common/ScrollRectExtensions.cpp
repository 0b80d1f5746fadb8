/*
 * Moves the content of a scroll view in one step to bring a target into sight. Two of the ways
 * write the content's anchored position, using the distance that WayToContent measures; the third
 * sets the vertical scroll position instead.
 */
#include "presentation/common/ScrollRectExtensions.h"

#include "engine/ui/Layout.h"

namespace LoomwickCommon::Extensions {

using Engine::Rectangle;
using Engine::ScrollView;
using Engine::Vector2;

namespace {

// From the target to the content, in the coordinates of the scroll view.
Vector2 WayToContent(ScrollView& scroll, const Rectangle& target) {
  // Has to come before measuring: the places of items just added or resized are out of date until
  // the layout is rebuilt.
  Engine::RebuildLayoutNow(*scroll.content);
  auto place = [&](const Rectangle& box) { return scroll.Object().ToLocal(box.Object().Position()).XY(); };
  return place(*scroll.content) - place(target);
}

}  // namespace

void ScrollRectExtensions::BringChildToViewport(ScrollView& scroll, const Rectangle& target) {
  // Only y changes; x is written back as it was. With the target 300 below the content's origin
  // and 100 high, y becomes 400.
  const float y = WayToContent(scroll, target).y + target.Height();
  scroll.content->SetAnchoredPosition({scroll.content->AnchoredPosition().x, y});
}

void ScrollRectExtensions::SnapTo(ScrollView& scroll, const Rectangle& target) {
  // Unlike BringChildToViewport, this sets both axes and leaves out the target's height.
  scroll.content->SetAnchoredPosition(WayToContent(scroll, target));
}

void ScrollRectExtensions::CenterContentTo(ScrollView& scroll, const Rectangle& target) {
  const float y = scroll.content->Object().ToLocal(target.Object().Position()).y;
  scroll.SetVerticalPosition((y - scroll.Box().Height() / 2) / scroll.content->Height());
}

}  // namespace LoomwickCommon::Extensions

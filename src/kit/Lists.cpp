/*
 * Builds reward amounts and scrolling columns. AddScrollList makes the view with its content
 * column, then passes it to AddScrollBar as both parent and view; a view made elsewhere can be
 * given a bar in the same way.
 */
#include "kit/Lists.h"

#include "engine/ui/ScrollBar.h"

namespace Kit {

using namespace Engine;

Reward AddAmount(Parent parent, const RewardOptions& reward, const Place& place) {
  auto& box = AddWidget<Rectangle>(parent, "Amount", place);
  // Icon, text and outline all follow from this. A box 100 high gets 28: the icon ends 11 above
  // the lower edge and the label reaches up to 36, so they overlap.
  const float size = std::round(std::clamp(box.Height() * 0.28f, 28.f, BigSize));
  auto& icon = AddIcon(box, reward.icon, Place::Fill(0, size * 0.4f, 0, 0));
  auto& label = AddLabel(box, {.text = reward.text,
                               .size = size,
                               .oneLine = true,
                               .outline = std::round(size / 10),
                               .place = Place::Bottom(size * 1.3f)});
  return {box, icon, label};
}

ScrollView& AddScrollList(Parent parent, const Place& place, float spacing) {
  constexpr float Margin = 24;
  auto& list = AddWidget<ScrollView>(parent, "List", place);
  list.AddContent(spacing, {.left = Margin, .top = spacing, .right = Margin, .bottom = spacing});
  AddScrollBar(list, list);
  return list;
}

void AddScrollBar(Parent parent, ScrollView& view, float fromEdge) {
  constexpr float Width = 12, Corner = 40;  // it stays out of a well's round corners
  Place edge = Place::Right(Width, fromEdge);
  // The bar stretches with its parent, so this is a difference: 80 less than the parent's height.
  edge.size.y = -2 * Corner;
  auto& bar = AddWidget<ScrollBar>(parent, "ScrollBar", edge);
  bar.view = view;
  bar.handle =
      AddBox(bar, "Handle", {.color = PanelRim, .radius = Width / 2, .side = 0, .rim = 0}, Place::Fill())
          .Box();
}

}  // namespace Kit

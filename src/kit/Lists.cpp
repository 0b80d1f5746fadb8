#include "kit/Lists.h"

#include "engine/ui/ScrollBar.h"
#include "kit/ToggleLook.h"

namespace Kit {

using namespace Engine;

namespace {

// The i-th of several equal columns.
Place Column(std::size_t index, std::size_t count) {
  Place place = Place::Fill();
  place.anchorMin.x = float(index) / float(count);
  place.anchorMax.x = float(index + 1) / float(count);
  return place;
}

Toggle& AddTab(Parent parent, const TabOptions& tab, const Place& place, ToggleGroup& group, bool chosen) {
  auto& toggle = AddWidget<Toggle>(parent, tab.text.empty() ? "Tab" : tab.text, place);
  toggle.group = group;
  toggle.isOn = chosen;
  toggle.colors.pressed = {};
  return toggle;
}

}  // namespace

Reward AddReward(Parent parent, const RewardOptions& reward, const Place& place) {
  auto& box = AddWidget<Rectangle>(parent, "Reward", place);
  float room = std::min(220.f, place.size.y > 0 ? place.size.y : box.Height());
  float iconSize = std::min(126.f, room * 0.58f), textHeight = room * 0.3f;
  auto& icon = AddIcon(box, reward.icon, Place::Center({iconSize, iconSize}, {0, textHeight / 2 - 4}));
  auto& label = AddLabel(
      box, {.text = reward.text,
            .size = std::min(TextSize, std::round(room * 0.25f)),
            .oneLine = true,
            .place = {{0, 0.5f}, {1, 0.5f}, {0.5f, 0.5f}, {0, -iconSize / 2 - 10}, {-12, textHeight}}});
  return {box, icon, label};
}

Reward AddAmount(Parent parent, const RewardOptions& reward, const Place& place) {
  auto& box = AddWidget<Rectangle>(parent, "Amount", place);
  const float size = std::round(std::clamp(box.Height() * 0.28f, 28.f, BigSize));
  auto& icon = AddIcon(box, reward.icon, Place::Fill(0, size * 0.4f, 0, 0));
  auto& label = AddLabel(box, {.text = reward.text,
                               .size = size,
                               .oneLine = true,
                               .outline = std::round(size / 10),
                               .place = Place::Bottom(size * 1.3f)});
  return {box, icon, label};
}

std::vector<Reward> AddRewards(Parent parent, const std::vector<RewardOptions>& rewards, const Place& place) {
  auto& line = AddWidget<Rectangle>(parent, "Rewards", place);
  std::vector<Reward> made;
  for (std::size_t i = 0; i < rewards.size(); ++i) {
    made.push_back(AddReward(line, rewards[i], Column(i, rewards.size())));
  }
  return made;
}

Row AddRow(Parent parent, const RowOptions& options) {
  constexpr float ValueWidth = 210;
  BoxArt art{.color = options.own ? Other : Well, .radius = 40, .side = 8, .rim = options.own ? 6.f : 0.f};
  art.sideColor = options.own ? Mix(Other, Night, 0.5f) : Deep;
  Row row{.box = AddBox(parent, "Row", art, options.place)};
  float height = options.place.size.y, left = 32, right = 32 + options.room;
  auto place = [&](float width, float share) {
    return Place::At({0, 0.5f}, {width, height * share}, {left, 0});
  };
  if (!options.rank.empty()) {
    row.rank = AddLabel(*row.box, {.text = options.rank,
                                   .size = MiddleSize,
                                   .color = options.own ? White : Quiet,
                                   .oneLine = true,
                                   .place = place(64, 0.6f),
                                   .name = "Rank"});
    left += 80;
  }
  if (options.icon) {
    row.icon = AddIcon(*row.box, options.icon, place(height * 0.66f, 0.66f));
    left += height * 0.66f + 22;
  }
  if (!options.value.empty()) {
    auto& line = AddLine(*row.box, Place::At({1, 0.5f}, {ValueWidth, height * 0.6f}, {-right, 0}), 12);
    line.alignment = {1, 0.5f};
    line.controlWidth = true;
    if (options.valueIcon) {
      float size = height * 0.44f;
      row.valueIcon = AddIcon(line, options.valueIcon, Place::Center({size, size}));
      row.valueIcon->Object().Add<LayoutItem>().preferred = {size, size};
    }
    row.value = AddLabel(line, {.text = options.value,
                                .size = MiddleSize,
                                .oneLine = true,
                                .place = Place::Center({100, height * 0.5f}),
                                .name = "Value"});
    right += ValueWidth + 16;
  }
  bool twoLines = !options.note.empty();
  Place text = Place::Fill(left, twoLines ? height * 0.42f : 8, right, twoLines ? 12 : 8);
  row.label = AddLabel(
      *row.box,
      {.text = options.text, .size = twoLines ? 42 : MiddleSize, .align = TextAlign::Left, .place = text});
  if (twoLines) {
    row.note = AddLabel(*row.box, {.text = options.note,
                                   .size = 32,
                                   .color = options.own ? White : Quiet,
                                   .align = TextAlign::Left,
                                   .place = Place::Fill(left, 14, right, height * 0.56f),
                                   .name = "Note"});
  }
  return row;
}

std::vector<Ref<Toggle>> AddTabs(Parent parent, const std::vector<TabOptions>& tabs, int chosen,
                                 const Place& place) {
  constexpr float Edge = 8;
  float height = place.size.y, radius = height * 0.36f;
  auto& track = AddBox(parent, "Tabs", {.color = Deep, .radius = radius, .side = 0, .rim = 0}, place);
  auto& group = track.Object().Add<ToggleGroup>();
  auto& inside = AddWidget<Rectangle>(track, "Inside", Place::Fill(Edge, Edge, Edge, Edge));
  std::vector<Ref<Toggle>> made;
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    auto& toggle = AddTab(inside, tabs[i], Column(i, tabs.size()), group, int(i) == chosen);
    toggle.check =
        AddBox(toggle, "On", {.color = Other, .radius = radius - Edge, .side = 0, .rim = 6}, Place::Fill());
    float left = 24;
    if (tabs[i].icon) {
      float size = height * 0.5f;
      bool alone = tabs[i].text.empty();
      AddIcon(toggle, tabs[i].icon,
              alone ? Place::Center({size, size}) : Place::At({0, 0.5f}, {size, size}, {left, 0}));
      left += size + 10;
    }
    auto& look = toggle.Object().Add<ToggleLook>();
    look.label = AddLabel(toggle, {.text = tabs[i].text,
                                   .size = std::round(height * 0.38f),
                                   .oneLine = true,
                                   .place = Place::Fill(left, 0, 24, 0)});
    made.emplace_back(toggle);
  }
  return made;
}

std::vector<Ref<Toggle>> AddFooter(Parent parent, const std::vector<TabOptions>& tabs, int chosen) {
  auto& footer = AddWidget<Picture>(parent, "Footer", Place::Bottom(230));
  footer.color = Deep;
  auto& edge = AddWidget<Picture>(footer, "Edge", Place::Top(12, -8));
  edge.color = PanelFace;
  auto& group = footer.Object().Add<ToggleGroup>();
  std::vector<Ref<Toggle>> made;
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    auto& toggle = AddTab(footer, tabs[i], Column(i, tabs.size()), group, int(i) == chosen);
    toggle.check = AddBox(toggle, "On", {.color = PanelFace, .radius = 56, .side = 0, .rim = 0},
                          {{0.5f, 0}, {0.5f, 1}, {0.5f, 0.5f}, {0, 40}, {280, 0}});
    auto& look = toggle.Object().Add<ToggleLook>();
    look.icon =
        AddIcon(toggle, tabs[i].icon, {{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0}, {0, -16}, {112, 112}}).Object();
    look.label = AddLabel(toggle, {.text = tabs[i].text,
                                   .size = SmallSize,
                                   .oneLine = true,
                                   .place = {{0, 0}, {1, 0}, {0.5f, 0.5f}, {0, 67}, {-40, 56}}});
    made.emplace_back(toggle);
  }
  return made;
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
  edge.size.y = -2 * Corner;
  auto& bar = AddWidget<ScrollBar>(parent, "ScrollBar", edge);
  bar.view = view;
  bar.handle =
      AddBox(bar, "Handle", {.color = PanelRim, .radius = Width / 2, .side = 0, .rim = 0}, Place::Fill())
          .Box();
}

}  // namespace Kit

#pragma once

#include <vector>

#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "kit/Basics.h"
#include "kit/Buttons.h"

namespace Kit {

struct RewardOptions {
  Icon icon;
  std::string text;
};
struct Reward {
  Engine::Ref<Engine::Rectangle> box;
  Engine::Ref<Engine::Picture> icon;
  Engine::Ref<Engine::Label> label;

  operator Parent() const { return *box; }
};
Reward AddReward(Parent parent, const RewardOptions& reward, const Place& place = Place::Center({200, 220}));
// The icon fills the place, and the amount lies outlined over its lower edge.
Reward AddAmount(Parent parent, const RewardOptions& reward, const Place& place = Place::Center({180, 180}));
// Spread evenly over the width of the place.
std::vector<Reward> AddRewards(Parent parent, const std::vector<RewardOptions>& rewards, const Place& place);

// A line of a ranking, of tasks or of offers; fits a column. `room` is kept free at the right end.
struct RowOptions {
  std::string rank;  // a number in front
  Icon icon;
  std::string text, note;  // the note stands below the text
  std::string value;       // at the right end
  Icon valueIcon;
  bool own = false;  // the player's own line stands out
  float room = 0;    // for a button
  Place place = Place::Center({800, 136});
};
struct Row {
  Engine::Ref<Solid> box;
  Engine::Ref<Engine::Picture> icon, valueIcon;
  Engine::Ref<Engine::Label> rank, label, note, value;

  operator Parent() const { return *box; }
};
Row AddRow(Parent parent, const RowOptions& options);

// A column that scrolls, with a thin bar at its right edge. Rows go into its `content`.
Engine::ScrollView& AddScrollList(Parent parent, const Place& place, float spacing = 20);
// The bar alone, at the right edge of `parent`. It has no handle while all of the view's content shows.
void AddScrollBar(Parent parent, Engine::ScrollView& view, float fromEdge = 0);

// One of several pages: at most one tab is on.
struct TabOptions {
  std::string text;
  Icon icon;
};
std::vector<Engine::Ref<Engine::Toggle>> AddTabs(Parent parent, const std::vector<TabOptions>& tabs,
                                                 int chosen, const Place& place = Place::Center({800, 110}));
// The same along the lower edge of a screen, with large icons.
std::vector<Engine::Ref<Engine::Toggle>> AddFooter(Parent parent, const std::vector<TabOptions>& tabs,
                                                   int chosen);

}  // namespace Kit

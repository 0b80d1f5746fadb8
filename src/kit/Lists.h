#pragma once

#include "engine/ui/ScrollView.h"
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
// The icon fills the place, and the amount lies outlined over its lower edge.
Reward AddAmount(Parent parent, const RewardOptions& reward, const Place& place = Place::Center({180, 180}));

// A column that scrolls, with a thin bar at its right edge. Rows go into its `content`.
Engine::ScrollView& AddScrollList(Parent parent, const Place& place, float spacing = 20);
// The bar alone, at the right edge of `parent`. It has no handle while all of the view's content shows.
void AddScrollBar(Parent parent, Engine::ScrollView& view, float fromEdge = 0);

}  // namespace Kit

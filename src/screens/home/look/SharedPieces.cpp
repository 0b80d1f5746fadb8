#include "screens/home/look/SharedPieces.h"

#include "kit/Kit.h"
#include "liveops/ChallengeShowButton.h"
#include "screens/home/APlayButton.h"
#include "screens/home/ButtonScreenManager.h"
#include "screens/home/HomeProgressIndicator.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

Rectangle& AddEventColumn(Parent parent, const char* name, float side) {
  auto& column = AddWidget<VerticalLayout>(parent, name, Place::At({side, 1}, {228, 0}, {0, -230}));
  column.spacing = 68;  // for the time and the bar that hang below a button
  column.padding.bottom = 56;
  column.alignment = {0.5f, 0};
  column.Add<Fitter>().width = false;
  return column.Box();
}

}  // namespace

ButtonScreenManager& AddButtonColumns(Parent parent) {
  auto& area = AddWidget<Rectangle>(parent, "Buttons", Place::Fill());
  auto& manager = area.Add<ButtonScreenManager>();
  manager.leftSide = AddEventColumn(area, "Left", 0);
  manager.rightSide = AddEventColumn(area, "Right", 1);
  manager.abovePlayButtonParent = AddLine(area, Place::At({0.5f, 0}, {620, 180}, {0, 480}), 32).Box();
  manager.weeklyParent = AddWidget<Rectangle>(area, "Weekly", Place::Fill());
  return manager;
}

std::vector<std::string> FlyingItemIds() {
  return {"booster1",       "booster1_unlimited", "extra_time_booster", "extra_time_booster_unlimited",
          "powerup1",       "powerup2",           "powerup3",           "freeze",
          "lives_unlimited"};
}

void DressProgressIndicator(HomeProgressIndicator& indicator, const char* icon) {
  indicator.Object().GetOrAdd<Rectangle>().Put({{0.5f, 0}, {0.5f, 0}, {0.5f, 0.5f}, {0, 404}, {290, 90}});
  indicator.progressNoTMP =
      AddCapsule(indicator, {.icon = icon, .place = Place::Center({270, 76}, {10, 0})}).label;
}

}  // namespace Screens::Look

/*
 * Builds what the home and the results screen share: the event columns with the row and banner
 * area between them, the list of rewards that fly to the play button, and the progress indicator.
 * The columns hang from the top and grow with their buttons, while the row and the indicator are
 * measured from the lower edge.
 */
#include "screens/home/look/SharedPieces.h"

#include "kit/Kit.h"
#include "screens/home/APlayButton.h"
#include "screens/home/ButtonScreenManager.h"
#include "screens/home/HomeProgressIndicator.h"
#include "screens/home/SideButton.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

// Five buttons fit beside the play button on the shortest phone, above a banner.
Rectangle& AddEventColumn(Parent parent, const char* name, float side, float buttonScale) {
  constexpr float Button = 168, Caption = 56, Gap = 12;  // the time and the bar hang below a button
  // A scaled button still takes up 168 in the column and shrinks about its middle, so half of this
  // is left free above it and half below. At 0.8 it is 33.6; the spacing becomes 54.4 - 33.6 =
  // 20.8, and the buttons seem 54.4 apart, which is 0.8 of the full 68.
  const float spare = Button * (1 - buttonScale);
  auto& column = AddWidget<VerticalLayout>(parent, name, Place::At({side, 1}, {228, 0}, {0, -230}));
  column.spacing = (Caption + Gap) * buttonScale - spare;
  // Room for the last button's caption, less the half that is free below it: at 0.8, 44.8 - 16.8 =
  // 28.
  column.padding.bottom = Caption * buttonScale - spare / 2;
  column.alignment = {0.5f, 0};
  // Keeps the width of 228 and lets only the height follow the buttons.
  column.Add<Fitter>().width = false;
  column.Object().SetLocalScale(0.9f);
  return column.Box();
}

}  // namespace

ButtonScreenManager& AddButtonColumns(Parent parent, float buttonScale) {
  auto& area = AddWidget<Rectangle>(parent, "Buttons", Place::Fill());
  auto& manager = area.Add<ButtonScreenManager>();
  manager.leftSide = AddEventColumn(area, "Left", 0, buttonScale);
  manager.rightSide = AddEventColumn(area, "Right", 1, buttonScale);
  // A starting place, 480 above the lower edge, that a screen may change, as AddHomePage does.
  manager.abovePlayButtonParent = AddLine(area, Place::At({0.5f, 0}, {620, 180}, {0, 480}), 32).Box();
  manager.weeklyParent = AddWidget<Rectangle>(area, "Weekly", Place::Fill());
  return manager;
}

std::vector<std::string> FlyingItemIds() {
  // An unlimited kind has an id of its own, so booster1 stands here twice; of the lives only the
  // unlimited ones are listed.
  return {"booster1",       "booster1_unlimited", "extra_time_booster", "extra_time_booster_unlimited",
          "powerup1",       "powerup2",           "powerup3",           "freeze",
          "lives_unlimited"};
}

void DressProgressIndicator(HomeProgressIndicator& indicator, const char* icon) {
  // The middle is at 404 and the height 90, so its lower edge is at 359. The play button ends at
  // 209 + 105 = 314, which leaves 45 between them.
  indicator.Object().GetOrAdd<Rectangle>().Put({{0.5f, 0}, {0.5f, 0}, {0.5f, 0.5f}, {0, 404}, {290, 90}});
  indicator.progressNoTMP =
      AddCapsule(indicator, {.icon = icon, .place = Place::Center({270, 76}, {10, 0})}).label;
}

}  // namespace Screens::Look

/*
 * Spreads the boosters on offer evenly around the centre and hides the rest.
 */
#include "screens/booster/BoosterToggles.h"

#include <algorithm>

namespace Screens {

void BoosterToggles::Setup() {
  const auto onOffer = std::ranges::count_if(boosterToggles, [](const auto& t) { return t->IsOnOffer(); });
  // With a distance of 300, two boosters stand at -150 and 150, and a single one at 0.
  float x = -distance * static_cast<float>(onOffer - 1) / 2;
  for (const auto& toggle : boosterToggles) {
    toggle->Object().SetActive(toggle->IsOnOffer());
    if (!toggle->IsOnOffer()) continue;
    toggle->boosterToggle->Box().SetAnchoredPosition({x, 0});
    x += distance;
    toggle->SetupView();
  }
}

}  // namespace Screens

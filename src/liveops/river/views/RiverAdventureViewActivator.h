#pragma once

#include "liveops/contest/ContestActivator.h"
#include "liveops/river/RiverAdventureController.h"

namespace LiveOps {

class RiverAdventureViewActivator final : public ContestActivator {
 protected:
  void Offer() override {
    auto& river = Controller<RiverAdventureController>();
    river.OfferAdventure();
    const double left = (river.EndOfNextAdventure() - RiverAdventureController::Now()).TotalHours();
    const int hours = static_cast<int>(left + 0.1);
    levelLabelUnder->SetLocalizationKey(
        hours < 2 ? "lwk_river_description_last_hours" : "lwk_river_description",
        "Time for adventure! Beat\nconsecutive levels to\nreach the grand prize.", {std::to_string(hours)});
  }
  void StartRace() override { Controller<RiverAdventureController>().ActivateRiverAdventure(false); }
};

}  // namespace LiveOps

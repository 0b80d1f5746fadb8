#pragma once

#include "liveops/contest/ContestActivator.h"
#include "liveops/river/RiverAdventureController.h"

namespace LiveOps {

class RiverAdventureViewActivator final : public ContestActivator {
 protected:
  void Offer() override {
    auto& river = Controller<RiverAdventureController>();
    river.OfferAdventure();
    const double hours = (river.EndOfNextAdventure() - RiverAdventureController::Now()).TotalHours();
    levelLabelUnder->SetLocalizationKey(
        "lwk_river_description", "Time for adventure! Beat\nconsecutive levels to\nreach the grand prize.",
        {std::to_string(static_cast<int>(hours + 0.1))});
  }
  void StartRace() override { Controller<RiverAdventureController>().ActivateRiverAdventure(false); }
};

}  // namespace LiveOps

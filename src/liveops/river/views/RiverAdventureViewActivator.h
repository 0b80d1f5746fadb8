/*
 * Adapts the shared contest start panel to the river: showing the offer reports it to the
 * controller and sets the description, and starting it activates the adventure.
 */
#pragma once

#include "liveops/contest/ContestActivator.h"
#include "liveops/river/RiverAdventureController.h"

namespace LiveOps {

class RiverAdventureViewActivator final : public ContestActivator {
 protected:
  void Offer() override {
    Controller<RiverAdventureController>().OfferAdventure();
    levelLabelUnder->SetLocalizationKey(
        "lwk_river_description", "Time for adventure! Beat\nconsecutive levels to\nreach the grand prize.");
  }
  void StartRace() override { Controller<RiverAdventureController>().ActivateRiverAdventure(false); }
};

}  // namespace LiveOps

#pragma once

#include <algorithm>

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
  // As long as the adventure would last, not as long as new ones may begin.
  void Refresh() override {
    ContestActivator::Refresh();
    if (challengeController->IsLocked()) return;
    const auto left = std::min(challengeController->TimeUntilEndOfEvent(), Engine::TimeSpan::FromDays(1));
    timeRemainingText->text = challengeController->ChangeTimeRemaining(left);
  }
  void StartRace() override { Controller<RiverAdventureController>().ActivateRiverAdventure(false); }
};

}  // namespace LiveOps

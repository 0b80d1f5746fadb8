/*
 * Decides whether the loss page has a race to show and fills in its prize. It appears for a
 * running race that is not yet won, and then just where a loss sends the score back to 0.
 */
#include "liveops/race/CarRacePage.h"

#include "liveops/race/CarRaceController.h"

namespace LiveOps {

bool CarRacePage::CanBeShown() const {
  const auto race = CarRaceController::Get();
  return race && race->RaceStarted() && !race->PlayerHasWon() && race->GetCastProperties().resetOnLoss;
}

void CarRacePage::Setup(const Collectables&) {
  // The controller is not tested for null here, so CanBeShown has to have agreed first.
  const Metagame::Rewards& rewards = CarRaceController::Get()->GetNextRewards();
  const bool many = rewards.size() > 3;
  lessThanThreeRewardsVisuals->SetActive(!many);
  moreThanThreeRewardsVisuals->SetActive(many);
  (many ? moreThanThreeRewardsParent : lessThanThreeRewardsParent)->Show(rewards);
}

}  // namespace LiveOps

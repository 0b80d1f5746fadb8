/*
 * Fills the start panel for its two cases, an adventure on offer and one still locked by level.
 * The continue button is wired once, in Initialise, and asks the controller to activate the
 * adventure.
 */
#include "liveops/river/views/RiverAdventureViewActivator.h"

#include "liveops/river/RiverAdventureController.h"

namespace LiveOps {

void RiverAdventureViewActivator::Initialise(BaseChallengeController& controller) {
  ChallengeActivatorPanel::Initialise(controller);
  continueButton->onClick.Add(
      this, [this] { Controller<RiverAdventureController>().ActivateRiverAdventure(false); });
}

// Not only texts: it also tells the controller that the adventure is being offered.
void RiverAdventureViewActivator::SetUp() {
  Controller<RiverAdventureController>().OfferAdventure();
  startLabel->SetLocalizationKey("lwk_race_start", "START");
  levelLabelUnder->SetLocalizationKey(
      "lwk_river_description", "Time for adventure! Beat\nconsecutive levels to\nreach the grand prize.", {});
}

void RiverAdventureViewActivator::SetUpLocked() {
  startLabel->SetLocalizationKey("lwk_race_continue", "CONTINUE");
  // The {0} takes the minimum level, so a minimum of 20 reads "Unlocks at level 20" in the
  // fallback text.
  levelLabelUnder->SetLocalizationKey("lwk_race_activator_unlocks", "Unlocks at level {0}",
                                      {std::to_string(challengeController->Properties().minimumLevel)});
}

}  // namespace LiveOps

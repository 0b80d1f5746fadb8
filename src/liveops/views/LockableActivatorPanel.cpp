/*
 * Fills the activator's two labels for an event that is still locked, with the event's minimum
 * level put into the unlock text.
 */
#include "liveops/views/LockableActivatorPanel.h"

#include "liveops/BaseChallengeProperties.h"

namespace LiveOps {

void LockableActivatorPanel::SetUpLocked() {
  startLabel->SetLocalizationKey("lwk_race_continue", "CONTINUE");
  levelLabelUnder->SetLocalizationKey("lwk_race_activator_unlocks", "Unlocks at level {0}",
                                      {std::to_string(challengeController->Properties().minimumLevel)});
}

}  // namespace LiveOps

/*
 * Gives the streak views one way to the winning streak's tier rule, its tutorial step and the list
 * of streak collectables.
 */
#include "screens/streak/StreakQueries.h"

#include "metagame/DataManager.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/streak/WinningStreakController.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"

namespace Screens {

using Metagame::DataManager;

// Null when the behaviour in use is of another type, so callers check before asking for a tier, as
// CrownGiftView does.
Metagame::WinningStreakTierAndTimeBehaviour* StreakQueries::TierRule() {
  return dynamic_cast<Metagame::WinningStreakTierAndTimeBehaviour*>(
      &DataManager::Get()->WinningStreakController().WinningStreakBehaviour());
}

void StreakQueries::CompleteTutorialStep() {
  // A reference, so both flags change in the step itself and not in a copy.
  Metagame::TutorialStep& step = DataManager::Get()->WinningStreakController().StreakInfoTutorialStep();
  step.IsTutorialComplete = true;
  step.IsTutorialStepRunning = false;
}

const std::vector<StreakQueries::Collectable>& StreakQueries::Collectables() {
  return Metagame::GameConfiguration::Get().CollectablesDatabase->streakCollectables;
}

}  // namespace Screens

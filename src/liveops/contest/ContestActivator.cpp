#include "liveops/contest/ContestActivator.h"

#include "liveops/BaseChallengeProperties.h"
#include "liveops/contest/ContestDataManager.h"

namespace LiveOps {

void ContestActivator::Initialise(BaseChallengeController& controller) {
  ChallengeActivatorPanel::Initialise(controller);
  continueButton->onClick.Add(this, [this] { StartRace(); });
}

// While it waited in the queue, the race may have been started from the footer.
void ContestActivator::Show() {
  const auto& record = dynamic_cast<ContestDataManager&>(challengeController->GetDataManager());
  record.RaceStarted() ? Close(true, true) : ChallengeActivatorPanel::Show();
}

void ContestActivator::SetUp() {
  startLabel->SetLocalizationKey("lwk_race_start", "START");
  Offer();
}

void ContestActivator::SetUpLocked() {
  startLabel->SetLocalizationKey("lwk_race_continue", "CONTINUE");
  levelLabelUnder->SetLocalizationKey("lwk_race_activator_unlocks", "Unlocks at level {0}",
                                      {std::to_string(challengeController->Properties().minimumLevel)});
}

}  // namespace LiveOps

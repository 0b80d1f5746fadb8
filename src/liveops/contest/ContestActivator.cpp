#include "liveops/contest/ContestActivator.h"

#include "liveops/contest/ContestDataManager.h"

namespace LiveOps {

void ContestActivator::Initialise(BaseChallengeController& controller) {
  LockableActivatorPanel::Initialise(controller);
  continueButton->onClick.Add(this, [this] { StartRace(); });
}

// While it waited in the queue, the race may have been started from the footer.
bool ContestActivator::IsDue() const {
  const auto& record = dynamic_cast<ContestDataManager&>(challengeController->GetDataManager());
  return !record.RaceStarted() && LockableActivatorPanel::IsDue();
}

void ContestActivator::SetUp() {
  startLabel->SetLocalizationKey("lwk_race_start", "START");
  Offer();
}

}  // namespace LiveOps

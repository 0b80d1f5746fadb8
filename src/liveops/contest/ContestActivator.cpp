#include "liveops/contest/ContestActivator.h"

#include "liveops/contest/ContestDataManager.h"

namespace LiveOps {

void ContestActivator::Initialise(BaseChallengeController& controller) {
  LockableActivatorPanel::Initialise(controller);
  continueButton->onClick.Add(this, [this] { StartRace(); });
}

// While it waited in the queue, the race may have been started from the footer.
void ContestActivator::Show() {
  const auto& record = dynamic_cast<ContestDataManager&>(challengeController->GetDataManager());
  record.RaceStarted() ? Close(true, true) : LockableActivatorPanel::Show();
}

void ContestActivator::SetUp() {
  startLabel->SetLocalizationKey("lwk_race_start", "START");
  Offer();
}

}  // namespace LiveOps

/*
 * Shows an item's remaining unlimited time and hides itself when that runs out. UpdateState starts
 * or stops listening to the item's timer and switches the object to match.
 */
#include "screens/results/ResultsLimitedTimeRewardView.h"

#include "metagame/DataManager.h"
#include "metagame/time/BaseTimerController.h"
#include "presentation/localization/CountdownText.h"

namespace Screens {

void ResultsLimitedTimeRewardView::Initialize() {
  _timer = Metagame::DataManager::Get()->GetUnlimitedTimerOf(inventoryItemKey);
  Initialized = true;
}

void ResultsLimitedTimeRewardView::UpdateState(bool state) {
  if (!Initialized) Initialize();
  FollowTimer(state);
  Object().SetActive(state);
}

void ResultsLimitedTimeRewardView::FollowTimer(bool follow) {
  if (!_timer) return;  // the item is never unlimited
  // Removing first keeps a repeated UpdateState(true) from subscribing twice.
  _timer->onTimeRemainingUpdate.Remove(this, &ResultsLimitedTimeRewardView::OnTimeRemainingUpdate);
  if (!follow) return;
  // Fills the label at once, so that it doesn't show an old time until the next update.
  ShowTime(_timer->TimeRemaining());
  _timer->onTimeRemainingUpdate.Add(this, &ResultsLimitedTimeRewardView::OnTimeRemainingUpdate);
}

void ResultsLimitedTimeRewardView::OnTimeRemainingUpdate(Engine::TimeSpan timeRemaining) {
  // The end goes through UpdateState, which also drops the subscription.
  timeRemaining > Engine::TimeSpan::Zero() ? ShowTime(timeRemaining) : UpdateState(false);
}

void ResultsLimitedTimeRewardView::ShowTime(Engine::TimeSpan timeRemaining) {
  using namespace Brisoka::Localization::Helpers;
  tmp->SetText(CountdownText::Of(timeRemaining, CountdownStyle::MinutesBegun));
}

}  // namespace Screens

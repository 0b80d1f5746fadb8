/*
 * Shows the streak's badge with its crown and countdown, and opens the streak's popup on a tap.
 * UpdateState sets itself up on first use, and a complete reset of the streak calls it again with
 * false.
 */
#include "screens/results/ResultsStreakLimitedTimeRewardView.h"

#include "framework/Debug.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/streak/WinningStreakController.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"

namespace Screens {

using Metagame::DataManager;

void ResultsStreakLimitedTimeRewardView::Initialize() {
  _streakBehaviour = dynamic_cast<Metagame::WinningStreakTierAndTimeBehaviour*>(
      &DataManager::Get()->WinningStreakController().WinningStreakBehaviour());
  // Another streak rule gives null here. The badge then logs an error, still opens the popup, but
  // can't stay visible by its tiers.
  if (_streakBehaviour) {
    _streakBehaviour->OnStreakResetCompletely.Add(this, [this] { UpdateState(false); });
  } else {
    Quillon::Debug::LogError(
        "ResultsStreakLimitedTimeRewardView: WinningStreakBehaviour is not "
        "WinningStreakTierAndTimeBehaviour");
  }
  button->onClick.AddOnce(this, &ResultsStreakLimitedTimeRewardView::ShowWinningStreakPopup);
  ResultsLimitedTimeRewardView::Initialize();
}

void ResultsStreakLimitedTimeRewardView::UpdateState(bool state) {
  if (!Initialized) Initialize();
  FollowTimer(state);
  timeRemainingView->SetActive(state);
  tmp->Object().SetActive(state);
  if (state) {
    const Metagame::WinningStreakController& streak = DataManager::Get()->WinningStreakController();
    iconImage->image = streak.CurrentCrownSpriteBack();
    crownFront->image = streak.CurrentCrownSpriteFront();
  }
  // With the timer off, two completed tiers keep the badge without its countdown, while zero tiers
  // hide it.
  Object().SetActive(state || (_streakBehaviour && _streakBehaviour->GetTierCompleted() > 0));
}

void ResultsStreakLimitedTimeRewardView::ShowWinningStreakPopup() {
  Metagame::LoomwickEventsManager::Get()->OpenWinningStreakInfoPopup(this);
}

}  // namespace Screens

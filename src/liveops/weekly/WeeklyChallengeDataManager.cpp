/*
 * Credits tokens to the ladder and keeps the record of them. Loading and collecting share one
 * path: saved tokens are taken out of the record and credited again, so a changed ladder is
 * settled by the same loop that pays for new ones.
 */
#include "liveops/weekly/WeeklyChallengeDataManager.h"

#include "liveops/SavedFields.h"
#include "liveops/weekly/WeeklyChallengeController.h"
#include "metagame/DataManager.h"

namespace LiveOps {

void WeeklyChallengeDataManager::Describe(SavedFields& fields) {
  fields.AddTicks("eventEndTime", eventEndTime)
      .Add("firstTimeShowing", firstTimeShowing)
      .Add("isCompleted", isCompleted)
      .AddTicks("lastTimeTokenCollected", lastTimeTokenCollected)
      .AddCount("currentWeeklyChallengeIndex", _currentWeeklyChallengeIndex)
      .AddCount("currentWeeklyChallengeRewardTier", _currentWeeklyChallengeRewardTier)
      .AddCount("currentWeeklyChallengeCollectables", _currentWeeklyChallengeCollectables)
      .Add("PreSavedWeekIndex", preSavedWeekIndex)
      .Add("AnimationFullCompleted", animationFullyCompleted);
}

// The record may have been written for another ladder: for a longer one, or for one that asked for more. What
// is full by now is paid at once.
void WeeklyChallengeDataManager::Load() {
  ChallengeDataManager::Load();
  const WeeklyChallengesProperties& ladder = Need<WeeklyChallengeController>().GetCastProperties();
  // With a last tier of 5, a saved tier of 7 counts as completed, and the loop below then looks up
  // no reward for it.
  if (_currentWeeklyChallengeRewardTier > ladder.GetLastRewardTierNumber()) isCompleted = true;
  // The count is zeroed before it is credited, or it would be added to itself. With 8 saved tokens
  // and a tier that now asks for 5, the tier is paid and 3 move on. The empty callback keeps
  // loading from announcing a completion.
  OnCollectWeeklyChallengeCollectable(std::exchange(_currentWeeklyChallengeCollectables, 0), {});
}

void WeeklyChallengeDataManager::OnCollectWeeklyChallengeCollectable(
    int amount, const std::function<void()>& onCompleteChallenge) {
  const WeeklyChallengesProperties& ladder = WeeklyChallengeController::Get()->GetCastProperties();
  // Each round either stores the tokens and returns, or pays one tier and carries the rest over.
  // With 7 held, 5 added and 10 required, the total is 12: the tier is paid and 2 go into the next
  // round. An amount of zero or less changes nothing.
  while (amount > 0 && !isCompleted) {
    const WeeklyChallengeReward& reward = ladder.GetTierReward(_currentWeeklyChallengeRewardTier);
    const int total = _currentWeeklyChallengeCollectables + amount;
    if (total < reward.collectablesRequired) return Set(_currentWeeklyChallengeCollectables, total);

    Metagame::DataManager::Get()->UpdateUserInventoryFromRewards({reward}, false);
    amount = total - reward.collectablesRequired;
    _currentWeeklyChallengeCollectables = 0;
    isCompleted = ++_currentWeeklyChallengeRewardTier > ladder.GetLastRewardTierNumber();
    Save();
    if (isCompleted && onCompleteChallenge) onCompleteChallenge();
  }
}

// The week indices stay as they are; only the progress starts afresh.
void WeeklyChallengeDataManager::Reset() {
  _currentWeeklyChallengeRewardTier = _currentWeeklyChallengeCollectables = 0;
  isCompleted = animationFullyCompleted = false;
  SetFirstTimeShowing(true);
}

}  // namespace LiveOps

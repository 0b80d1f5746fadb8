/*
 * Turns wins into filled tiers, grants each tier's reward and lets the streak depend on a timer
 * from the inventory. Initialize has to run before the rest, since it clears the state and fetches
 * that timer; Load then restores the saved state. Whether the timer runs decides what a reset
 * clears, which number is the streak and whether collectables are placed.
 */
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"

#include <algorithm>

#include "metagame/events/HubChannels.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/time/BaseTimerController.h"

namespace Metagame {
namespace {

// Holds the tier within the list: with three entries, tier 5 gives the one at index 2. An empty
// list gives a default value, so levelsToUnlock is then 3.
template <class T>
T OfTier(const std::vector<T>& list, int tier) {
  if (list.empty()) return {};
  return list[static_cast<std::size_t>(std::clamp(tier, 0, static_cast<int>(list.size()) - 1))];
}

}  // namespace

void WinningStreakTierAndTimeBehaviour::Initialize() {
  _data = {};
  _hiddenWins = 0;
  _timer = InventoryManager::Current()->GetUnlimitedTimerOf(ConstantsLWK::WINNING_STREAK_KEY);
  _timer->onTimerComplete.Add(this, [this](int, std::int64_t) { OnTimerComplete(); });
}

bool WinningStreakTierAndTimeBehaviour::TimerRuns() const {
  return _timer && _timer->IsRunning();
}

int WinningStreakTierAndTimeBehaviour::GetCurrentWinningStreak() const {
  // The two numbers part when the time runs out before the last tier: the streak drops to 0 while
  // the filled tiers are kept.
  return TimerRuns() ? _data.tierCompleted : _data.currentWinningStreak;
}

void WinningStreakTierAndTimeBehaviour::IncreaseStreak() {
  if (_data.tierCompleted >= MaxStreak) return;
  ++_hiddenWins;
  // With 5 hidden levels, wins 1 to 4 pass silently, the fifth opens the popup and the sixth is
  // the first to make progress. With 0, the first win counts and no popup is opened here.
  if (_hiddenWins > noOfHiddenLevelsToShowPopup) {
    AddProgress();
  } else if (_hiddenWins == noOfHiddenLevelsToShowPopup) {
    HubChannels::Get().openWinningStreakActivationPopup.Invoke(this);
  }
}

void WinningStreakTierAndTimeBehaviour::AddProgress() {
  ++_data.currentLevelProgress;
  for (int tier = _data.tierCompleted; tier < static_cast<int>(tiers.size()); ++tier) {
    if (GetLevelsToUnlock(tier) > _data.currentLevelProgress) continue;
    // Progress starts again for each tier, and the return lets one win fill one tier at most. With
    // needs of 3 and 5, the third win fills the first tier and five more fill the second.
    _data.currentLevelProgress = 0;
    _data.currentWinningStreak = ++_data.tierCompleted;
    // The index is still the one from before the count went up, so the first filled tier grants
    // entry 0.
    InventoryManager::Current()->Grant(OfTier(tierRewards, tier));
    return;
  }
}

void WinningStreakTierAndTimeBehaviour::ResetStreak() {
  _data.currentLevelProgress = 0;
  // While the time lasts, only the progress within the tier is lost, and this method neither calls
  // back nor saves. The controller saves after its own call in both cases.
  if (TimerRuns()) return;
  _data.currentWinningStreak = _data.tierCompleted = 0;
  OnStreakResetCompletely();
  Save();
}

void WinningStreakTierAndTimeBehaviour::OnTimerComplete() {
  // After the last tier, the end of the time starts everything over. This relies on the timer no
  // longer counting as running at this point, or ResetStreak would return before clearing the
  // tiers.
  if (_data.tierCompleted >= MaxStreak) {
    ResetStreak();
    return;
  }
  _data.currentWinningStreak = 0;
  OnCurrentWinningStreakReset(0);
}

float WinningStreakTierAndTimeBehaviour::GetFillBarProgress() const {
  const auto [wins, needed] = GetCurrentNumberOfLevelsToAdvanceTier();
  // After the last tier the bar stays full, though the lookup still gives the needs of the last
  // entry. A tier that needs no wins is full too, which avoids dividing by zero.
  if (_data.tierCompleted >= MaxStreak || needed < 1) return 1;
  return static_cast<float>(wins) / static_cast<float>(needed);
}

AWinningStreakBehaviour::Tokens WinningStreakTierAndTimeBehaviour::GetStreakCollectables(
    bool isActive, int /*levelIndex*/) const {
  return isActive && TimerRuns() ? TokensAt(_data.tierCompleted) : Tokens();
}

void WinningStreakTierAndTimeBehaviour::Save() {
  SavedRecords::Write(RewardsDataCacheKey, _data);
}

void WinningStreakTierAndTimeBehaviour::Load() {
  if (const auto saved = SavedRecords::Read<WinningStreakData>(RewardsDataCacheKey)) _data = *saved;
  // The hidden wins aren't saved, but a running timer shows that they are over. One above the
  // limit makes the next win count without opening the popup again.
  if (TimerRuns()) _hiddenWins = noOfHiddenLevelsToShowPopup + 1;
  // A load is also a reset: progress within a tier is dropped, and filled tiers survive only if
  // the timer still runs.
  ResetStreak();
}

int WinningStreakTierAndTimeBehaviour::GetLevelsToUnlock(int tier) const {
  return OfTier(tiers, tier).levelsToUnlock;
}

std::pair<int, int> WinningStreakTierAndTimeBehaviour::GetCurrentNumberOfLevelsToAdvanceTier() const {
  return {_data.currentLevelProgress, GetLevelsToUnlock(_data.tierCompleted)};
}

std::pair<int, int> WinningStreakTierAndTimeBehaviour::GetTierRewardTimeAndRequirementsForTexts(
    int tier) const {
  const BaseReward reward = OfTier(tierRewards, tier);
  return {reward.RewardContents.empty() ? 0 : reward.RewardContents[0].RewardAmount, GetLevelsToUnlock(tier)};
}

BaseReward WinningStreakTierAndTimeBehaviour::GetGiftOfTier(int tier) const {
  const BaseReward reward = OfTier(tierRewards, tier);
  return reward.RewardContents.size() > 1 ? BaseReward{{reward.RewardContents[1]}} : BaseReward();
}

void WinningStreakTierAndTimeBehaviour::DebugResetCompletely(bool includeActivation) {
  _hiddenWins = 0;
  // The fields not named here return to 0. The timer isn't touched, so if it runs, the streak
  // reads 0 from the cleared tiers.
  _data = {.activationPopupShowed = !includeActivation};
}

}  // namespace Metagame

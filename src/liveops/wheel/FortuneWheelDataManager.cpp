/*
 * Holds the day's spin counts and the wins of each slot, and names the fields under which they are
 * saved. Reading them leaves them as they are; a spin on another day, or a tester's reset, clears
 * them together.
 */
#include "liveops/wheel/FortuneWheelDataManager.h"

#include <algorithm>

#include "engine/storage/Preferences.h"
#include "framework/Debug.h"
#include "liveops/SavedFields.h"

namespace LiveOps {

void FortuneWheelDataManager::Describe(SavedFields& fields) {
  fields.AddCount("CurrentSpin", currentSpin)
      .Add("RewardsNoOfTimesCollected", _rewardsNoOfTimesCollected)
      .AddTicks("EventEndTime", eventEndTime)
      .AddTicks("LastTimeShown", lastTimeShown)
      .AddTicks("LastTimeTokenCollected", lastTimeTokenCollected)
      .Add("FirstTimeShowing", firstTimeShowing)
      .AddCount("VipSpinsUsed", vipSpinsUsed);
}

void FortuneWheelDataManager::Load() {
  // Without an earlier save the defaults are written at once and there is nothing to read.
  if (Engine::Preferences::GetString(KEY_FOR_SAVE).empty()) return Save();
  ChallengeDataManager::Load();
  // A stored -3 becomes 0, and the upper bound leaves room for later increments without overflow.
  for (auto& [slot, wins] : _rewardsNoOfTimesCollected)
    wins = std::clamp(wins, 0, 1'000'000);
}

void FortuneWheelDataManager::OnUnreadable(const std::exception& error) {
  Quillon::Debug::LogError(std::string("Error loading FortuneWheelData: ") + error.what());
}

int FortuneWheelDataManager::NoOfTimesRewardCollected(int rewardIndex) const {
  // A lookup with find adds no entry for a slot that hasn't been won.
  const auto found = _rewardsNoOfTimesCollected.find(std::to_string(rewardIndex));
  return found == _rewardsNoOfTimesCollected.end() ? 0 : found->second;
}

void FortuneWheelDataManager::IncreaseRewardNoOfTimeCollected(int rewardIndex) {
  ++_rewardsNoOfTimesCollected[std::to_string(rewardIndex)];
}

void FortuneWheelDataManager::BeginSpin(Engine::DateTime pressed) {
  // Compared before Take(pressed), while the stored time is still that of the last spin.
  if (!IsLatestOf(pressed)) ForgetCounts();
  Take(pressed);
}

void FortuneWheelDataManager::ForgetCounts() {
  currentSpin = vipSpinsUsed = 0;
  _rewardsNoOfTimesCollected.clear();
}

}  // namespace LiveOps

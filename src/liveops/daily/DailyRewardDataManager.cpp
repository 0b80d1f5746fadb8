/*
 * Stores the streak and works out how a claim continues it.
 */
#include "liveops/daily/DailyRewardDataManager.h"

#include <algorithm>

#include "liveops/SavedFields.h"

namespace LiveOps {

void DailyRewardDataManager::Describe(SavedFields& fields) {
  fields.AddTicks("EventEndTime", eventEndTime)
      .AddTicks("LastTimeTokenCollected", lastTimeTokenCollected)
      .AddTicks("LastTimeShown", lastTimeShown)
      .Add("DailyRewardAlreadyClaimedToday", dailyRewardAlreadyClaimedToday)
      .AddCount("CurrentDailyRewardsStreak", currentDailyRewardsStreak)
      .Add("FirstTimeShowing", firstTimeShowing);
}

int DailyRewardDataManager::DaysBefore(Engine::DateTime now) const {
  // With a streak of 5, a last claim yesterday gives 5, one that completed today gives 4, and one
  // two days ago gives 0.
  const int daysSinceClaim = (now.Date() - LastClaim().Date()).Days();
  if (daysSinceClaim > 1) return 0;
  return std::max(0, currentDailyRewardsStreak - IsClaimedOn(now));
}

void DailyRewardDataManager::Claim(Engine::DateTime moment, bool completesDay) {
  // Has to be computed before the flag and the moment change, as DaysBefore reads both. A claim
  // that doesn't complete the day leaves a running streak as it is.
  currentDailyRewardsStreak = DaysBefore(moment) + completesDay;
  dailyRewardAlreadyClaimedToday = completesDay;
  Take(moment);
  Save();
}

}  // namespace LiveOps

/*
 * Keeps the streak and the claim of the daily gift: CompleteToday records a claim, and RollOver
 * brings the record up to the current day.
 */
#include "liveops/dailyreward/DailyRewardDataManager.h"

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

int DailyRewardDataManager::DaysBeforeToday() const {
  // A streak of 3 includes today once it is claimed, which leaves 2 days before it.
  return currentDailyRewardsStreak <= 0 ? 0 : currentDailyRewardsStreak - dailyRewardAlreadyClaimedToday;
}

void DailyRewardDataManager::CompleteToday() {
  // Completing the same day twice changes nothing: 3 claimed gives 2 + 1 = 3.
  SetCurrentDailyRewardStreak(DaysBeforeToday() + 1);
  SetRewardClaimedToday(true);
}

void DailyRewardDataManager::RollOver(Engine::DateTime now) {
  // Compares calendar dates, not hours: a claim at 23:50 is a day old at 00:10.
  const int daysSinceClaim = (now.Date() - LastClaim().Date()).Days();
  if (daysSinceClaim > 1) currentDailyRewardsStreak = 0;
  if (daysSinceClaim > 0 || currentDailyRewardsStreak == 0) {
    dailyRewardAlreadyClaimedToday = false;
  } else if (now < LastClaim()) {  // the clock was set back
    dailyRewardAlreadyClaimedToday = true;
  }
  Save();
}

}  // namespace LiveOps

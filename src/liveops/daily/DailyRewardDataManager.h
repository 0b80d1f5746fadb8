#pragma once

#include "engine/values/DateTime.h"
#include "liveops/common/OnceADayDataManager.h"

namespace LiveOps {

// Its `lastTimeTokenCollected` is the moment of the last claim, and the two members below are as that left
// them: a new day changes nothing in the record, so a clock that is wrong for a while costs no streak.
class DailyRewardDataManager final : public OnceADayDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "DAILY_REWARDS_SAVE_KEY";

  bool dailyRewardAlreadyClaimedToday = false;  // that day is complete; with videos: all of its rewards
  int currentDailyRewardsStreak = 0;            // complete days in a row

  Engine::DateTime LastClaim() const { return Engine::DateTime(lastTimeTokenCollected); }
  bool IsClaimedOn(Engine::DateTime now) const { return dailyRewardAlreadyClaimedToday && IsLatestOf(now); }
  int DaysBefore(Engine::DateTime now) const;  // of the streak that this day could continue

  void SetRewardClaimedToday(bool claimed) { Set(dailyRewardAlreadyClaimedToday, claimed); }
  void SetCurrentDailyRewardStreak(int days) { Set(currentDailyRewardsStreak, days); }
  void Claim(Engine::DateTime moment, bool completesDay);

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;
};

}  // namespace LiveOps

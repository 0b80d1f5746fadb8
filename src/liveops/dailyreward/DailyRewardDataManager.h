#pragma once

#include "engine/values/DateTime.h"
#include "liveops/common/OnceADayDataManager.h"

namespace LiveOps {

// Its `lastTimeTokenCollected` is the moment of the last claim.
class DailyRewardDataManager final : public OnceADayDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "DAILY_REWARDS_SAVE_KEY";

  bool dailyRewardAlreadyClaimedToday = false;  // with videos: all of today's rewards
  int currentDailyRewardsStreak = 0;

  Engine::DateTime LastClaim() const { return Engine::DateTime(lastTimeTokenCollected); }
  int DaysBeforeToday() const;  // of the streak

  void SetRewardClaimedToday(bool claimed) { Set(dailyRewardAlreadyClaimedToday, claimed); }
  void SetCurrentDailyRewardStreak(int days) { Set(currentDailyRewardsStreak, days); }
  void CompleteToday();
  // A new day frees the gift, and a missed one ends the streak.
  void RollOver(Engine::DateTime now);

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;
};

}  // namespace LiveOps

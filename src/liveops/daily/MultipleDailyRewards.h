#pragma once

#include "engine/storage/Preferences.h"

namespace LiveOps {

// How many of today's rewards are claimed. It reaches the disk with the event's record.
class MultipleDailyRewards {
 public:
  static constexpr const char* MultipleDailyRewardsSaveKey = "DAILY_MULTIPLE_REWARDS_SAVE_KEY";

  int GetRewardsClaimedToday() const { return Engine::Preferences::GetInt(MultipleDailyRewardsSaveKey); }
  void SetRewardsClaimedToday(int count) { Engine::Preferences::SetInt(MultipleDailyRewardsSaveKey, count); }
  void ResetMultipleDailyRewards() { SetRewardsClaimedToday(0); }
};

}  // namespace LiveOps

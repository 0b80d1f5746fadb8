/*
 * Holds the daily gift's configured rewards, one set for each cell, beside the date settings it
 * inherits.
 */
#pragma once

#include <vector>

#include "liveops/BaseChallengeProperties.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

struct DailyRewards {
  Metagame::Rewards rewards;
};
BOOST_DESCRIBE_STRUCT(DailyRewards, (), (rewards))

struct DailyRewardProperties : MultipleDateChallengeProperties {
  std::vector<DailyRewards> dailyRewards;  // one for each cell of the machine

  // Counts from 0, as the cells' RewardId does; a number without an entry throws
  // std::out_of_range.
  const Metagame::Rewards& GetDayStreakReward(int dayNumber) const {
    return dailyRewards.at(static_cast<std::size_t>(dayNumber)).rewards;
  }
};
BOOST_DESCRIBE_STRUCT(DailyRewardProperties, (MultipleDateChallengeProperties), (dailyRewards))

}  // namespace LiveOps

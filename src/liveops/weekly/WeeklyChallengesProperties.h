#pragma once

#include <string>
#include <vector>

#include "liveops/BaseChallengeProperties.h"
#include "liveops/common/AmountProbability.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

struct WeeklyChallengeReward : Metagame::BaseReward {
  int collectablesRequired = 10;  // of this tier alone
};
BOOST_DESCRIBE_STRUCT(WeeklyChallengeReward, (Metagame::BaseReward), (collectablesRequired))

struct WeeklyChallengesProperties : DateChallengeProperties {
  AmountProbability tokenAmountProbabilities;
  std::vector<std::string> weeklyChallengesThemes;  // names of WeeklyChallengeContent records, from week 1 on
  std::vector<WeeklyChallengeReward> rewardsIndexedByTier;

  // Both give the first one for a number outside their list.
  const std::string& GetCurrentWeeklyChallenge(int weekIndex) const;
  const WeeklyChallengeReward& GetTierReward(int tier) const;

  const WeeklyChallengeReward& GetLastTierReward() const { return GetTierReward(GetLastRewardTierNumber()); }
  int GetLastRewardTierNumber() const { return static_cast<int>(rewardsIndexedByTier.size()) - 1; }
  static void LogCurrentWeekNumber();  // with weeks that begin on Friday
  void Check() const;
};
BOOST_DESCRIBE_STRUCT(WeeklyChallengesProperties, (DateChallengeProperties),
                      (tokenAmountProbabilities, weeklyChallengesThemes, rewardsIndexedByTier))

}  // namespace LiveOps

#pragma once

#include <vector>

#include "engine/draw/Image.h"
#include "liveops/BaseChallengeProperties.h"
#include "metagame/config/IRemoteConfigurable.h"
#include "metagame/rewards/AnimationOrigin.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

struct MonthlyPassReward {
  bool isChest = false;
  Engine::Image chestSprite;
  Metagame::AnimationOrigin origin = Metagame::AnimationOrigin::GENERIC_CHEST;
  Metagame::BaseReward reward;

  bool IsEmpty() const { return reward.RewardContents.empty(); }
  // A reward for each line, since a view shows only the first line of what it is given.
  Metagame::Rewards Items() const;
};
BOOST_DESCRIBE_STRUCT(MonthlyPassReward, (), (isChest, chestSprite, origin, reward))

struct MonthlyPassTier {
  int tierCost = 9;                           // in stars; the first tier is free whatever it says
  MonthlyPassReward normalReward, vipReward;  // either may be empty
};
BOOST_DESCRIBE_STRUCT(MonthlyPassTier, (), (tierCost, normalReward, vipReward))

struct MonthlyPassRcData {
  bool Enabled = true;
  int ActivationLevel = 15;
};
BOOST_DESCRIBE_STRUCT(MonthlyPassRcData, (), (Enabled, ActivationLevel))

struct MonthlyPassProperties : MonthlyChallengeProperties, Metagame::IRemoteConfigurable {
  static constexpr const char* MonthlyPassRcKey = "LWK_monthly_pass";

  std::vector<MonthlyPassTier> tiers;  // at least one
  MonthlyPassReward bonusPrize;

  int TierCount() const { return static_cast<int>(tiers.size()); }
  int GetTierCost(int tierIndex) const;  // 0 outside the ladder
  void UpdateFromRemoteConfig() override;
};
BOOST_DESCRIBE_STRUCT(MonthlyPassProperties, (MonthlyChallengeProperties), (tiers, bonusPrize))

}  // namespace LiveOps

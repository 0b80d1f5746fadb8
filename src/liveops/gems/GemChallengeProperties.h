/*
 * Holds the tunable side of the gem challenge: how many gems a level may carry, and what each
 * chest costs and can contain. The minimum level comes from remote configuration.
 */
#pragma once

#include <vector>

#include "liveops/BaseChallengeProperties.h"
#include "liveops/common/AmountProbability.h"
#include "metagame/config/IRemoteConfigurable.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

struct GemChest {
  int requiredGems = 10;  // of this tier alone
  std::vector<Metagame::ChestReward> coins, powerUps, boosters;
};
// Description by Boost covers just the members listed, so a new field has to be added here too.
BOOST_DESCRIBE_STRUCT(GemChest, (), (requiredGems, coins, powerUps, boosters))

struct GemChallengeProperties : DateChallengeProperties, Metagame::IRemoteConfigurable {
  static constexpr const char* GemChallengeLevel = "LWK_gem_activation_level";

  AmountProbability gemsAmountProbability;
  GemChest bronzeChest, silverChest, goldChest;

  void UpdateFromRemoteConfig() override { TakeMinimumLevelFromRemote(GemChallengeLevel); }
};
BOOST_DESCRIBE_STRUCT(GemChallengeProperties, (DateChallengeProperties),
                      (gemsAmountProbability, bronzeChest, silverChest, goldChest))

}  // namespace LiveOps

#pragma once

#include <string>
#include <vector>

#include "liveops/BaseChallengeProperties.h"
#include "liveops/common/RenovateRewardItem.h"
#include "liveops/schedule/DynamicLevelActivation.h"
#include "metagame/config/IRemoteConfigurable.h"
#include "screens/chest/AnimationOrigin.h"

namespace LiveOps {

struct JigsawProperties : BaseChallengeProperties, Metagame::IRemoteConfigurable {
  static constexpr int DEFAULT_PUZZLE_DIMENSION = 10;
  // The renovation's too: the cycle's offset keeps the two from beginning together.
  static constexpr const char* JigsawStartingLevelRcKey = "LWK_renovate_jigsaw_activation_level";

  LiveOps::DynamicLevelActivation DynamicLevelActivation;
  bool willHaveRewards = false;
  std::vector<std::string> eventAddressables;  // a square picture for each month
  std::vector<RenovateRewardItem> tiers;

  void UpdateFromRemoteConfig() override { TakeMinimumLevelFromRemote(JigsawStartingLevelRcKey); }

  // Tiers count from 1.
  const Metagame::Rewards& GetRewardsBaseOnTierIndex(int tier) const;
  static Screens::AnimationOrigin GetChestViewBasedOnTierIndex(int tier);

  Engine::Task<Engine::Image> LoadAssetForEvent(int index) const;
};
BOOST_DESCRIBE_STRUCT(JigsawProperties, (BaseChallengeProperties),
                      (DynamicLevelActivation, willHaveRewards, eventAddressables, tiers))

}  // namespace LiveOps

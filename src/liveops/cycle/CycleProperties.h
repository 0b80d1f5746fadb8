#pragma once

#include <string>
#include <vector>

#include "liveops/BaseChallengeProperties.h"
#include "liveops/common/RenovateRewardItem.h"
#include "liveops/schedule/DynamicLevelActivation.h"
#include "metagame/config/IRemoteConfigurable.h"

namespace LiveOps {

struct CycleProperties : BaseChallengeProperties, Metagame::IRemoteConfigurable {
  // One level for both events: their cycles' offsets keep them from beginning together.
  static constexpr const char* RenovateJigsawStartingLevelRcKey = "LWK_renovate_jigsaw_activation_level";

  LiveOps::DynamicLevelActivation DynamicLevelActivation;
  std::vector<std::string> eventAddressables;  // the keys of what a period may show
  bool willHaveRewards = false;
  std::vector<RenovateRewardItem> tiers;

  void UpdateFromRemoteConfig() override { TakeMinimumLevelFromRemote(RenovateJigsawStartingLevelRcKey); }
};
BOOST_DESCRIBE_STRUCT(CycleProperties, (BaseChallengeProperties),
                      (DynamicLevelActivation, eventAddressables, willHaveRewards, tiers))

}  // namespace LiveOps

#pragma once
#include <vector>

#include "liveops/BaseChallengeProperties.h"
#include "liveops/wheel/FortuneWheelConfiguration.h"
#include "metagame/config/IRemoteConfigurable.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

// What a slot pays: more each time that it is won on one day.
struct FortuneWheelSlotReward {
  Metagame::BaseReward baseReward;
  Metagame::Rewards increasedRewards;  // after the first, second ... win; the last one repeats

  const Metagame::BaseReward& After(int wins) const;
};
BOOST_DESCRIBE_STRUCT(FortuneWheelSlotReward, (), (baseReward, increasedRewards))

struct FortuneWheelRcData {
  bool Enabled = true;
  int ActivationLevel = 12;
};
BOOST_DESCRIBE_STRUCT(FortuneWheelRcData, (), (Enabled, ActivationLevel))

struct FortuneWheelProperties : MultipleDateChallengeProperties, Metagame::IRemoteConfigurable {
  static constexpr const char* FortuneWheelRcKey = "LWK_fortune_wheel";

  std::vector<FortuneWheelSlotReward> slotRewards;  // of all slots but the chest's
  FortuneWheelSlotReward regularChestReward, vipChestReward;
  FortuneWheelConfiguration configuration;

  void UpdateFromRemoteConfig() override;
  int GetChestIndex() const { return configuration.GetChestIndex(); }
};
BOOST_DESCRIBE_STRUCT(FortuneWheelProperties, (MultipleDateChallengeProperties),
                      (slotRewards, regularChestReward, vipChestReward, configuration))

}  // namespace LiveOps

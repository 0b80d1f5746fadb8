#pragma once

#include <string>
#include <vector>

#include "metagame/config/IRemoteConfigurable.h"
#include "metagame/inventory/InventoryItemId.h"
#include "metagame/rewards/AnimationOrigin.h"

namespace Metagame {

// A designer record: what a video doubles in a chest.
struct DoubleRewardsConfiguration final : IRemoteConfigurable {
  static constexpr const char* DoubleRewardsRcKey = "LWK_double_coins";

  bool enabled = true;
  std::vector<Engine::Record<InventoryItemId>> allowedDoubleRewardsItems;
  std::vector<AnimationOrigin> excludedOrigins;

  void UpdateFromRemoteConfig() override;

  bool IsOfferedFor(AnimationOrigin origin) const;
  // The first allowed item of that key; none while the offer is off.
  Engine::Record<InventoryItemId> AllowedItem(const std::string& itemKey) const;
};
BOOST_DESCRIBE_STRUCT(DoubleRewardsConfiguration, (), (enabled, allowedDoubleRewardsItems, excludedOrigins))

}  // namespace Metagame

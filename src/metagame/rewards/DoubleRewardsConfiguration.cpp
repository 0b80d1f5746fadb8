/*
 * Decides whether rewards may be doubled and for which items. The remote value changes only the
 * switch; the lists stay as the record has them.
 */
#include "metagame/rewards/DoubleRewardsConfiguration.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "framework/RemoteConfig.h"
#include "metagame/config/MissingRemoteValue.h"

namespace Metagame {

void DoubleRewardsConfiguration::UpdateFromRemoteConfig() {
  const auto& remote = Quillon::RemoteConfig::Instance();
  if (!remote.HasValue(DoubleRewardsRcKey)) {
    // The switch keeps its present value.
    Engine::Log::Error(MissingRemoteValue(DoubleRewardsRcKey));
    return;
  }
  enabled = remote.GetBoolean(DoubleRewardsRcKey);
}

bool DoubleRewardsConfiguration::IsOfferedFor(AnimationOrigin origin) const {
  // No allowed items means no offer, while an empty list of excluded origins excludes nothing.
  return enabled && !allowedDoubleRewardsItems.empty() &&
         std::find(excludedOrigins.begin(), excludedOrigins.end(), origin) == excludedOrigins.end();
}

Engine::Record<InventoryItemId> DoubleRewardsConfiguration::AllowedItem(const std::string& itemKey) const {
  if (!enabled) return {};
  for (const auto& item : allowedDoubleRewardsItems) {
    // Compares the key alone, not whether the item is unlimited.
    if (item->ItemId == itemKey) return item;
  }
  return {};
}

}  // namespace Metagame

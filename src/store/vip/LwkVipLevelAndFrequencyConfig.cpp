/*
 * Works out by arithmetic which levels are candidates for a VIP promotion, taking its plans from
 * the VIP record and its numbers from a remote record of its own.
 */
#include "store/vip/LwkVipLevelAndFrequencyConfig.h"

#include <algorithm>

#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/RemoteConfig.h"

namespace Store {

bool LwkVipLevelAndFrequencyConfig::IsCandidate(int level) const {
  // With 49 and 50, levels 49, 99 and 149 pass, while 48 gives -1 and fails; with frequency 0 only
  // 49 passes. The 64 bits keep the subtraction from overflowing.
  const std::int64_t beyond = std::int64_t{level} - activationLevel;
  return beyond >= 0 && (promotionLevelFrequency == 0 ? beyond : beyond % promotionLevelFrequency) == 0;
}

void LwkVipLevelAndFrequencyConfig::UpdateFromVipConfig(const VipConfig& config) {
  _subscriptions.clear();
  _promotionProductId = config.VipOneWeekProductId;
  for (const Subscription& subscription : config.Subscriptions) {
    const std::string& id = subscription.SubscriptionId;
    if (!id.empty() && id != _promotionProductId && std::ranges::count(_subscriptions, id) == 0)
      _subscriptions.push_back(id);
  }
}

void LwkVipLevelAndFrequencyConfig::UpdateFromRemoteConfig() {
  const auto remote = Quillon::DeserializedRemoteConfigExtensions::Deserialize<LwkVipLevelAndFrequencyConfig>(
      Quillon::RemoteConfig::Instance(), RcKey, "NOTAG");
  // Without a readable record the present numbers stay.
  if (!remote) return;
  activationLevel = remote->activationLevel;
  promotionLevelFrequency = remote->promotionLevelFrequency;
  daysThreshold = remote->daysThreshold;
}

}  // namespace Store

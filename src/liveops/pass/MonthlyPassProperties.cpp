/*
 * Splits rewards into single lines, looks up tier costs within the bounds of the ladder, and takes
 * the activation settings from remote config.
 */
#include "liveops/pass/MonthlyPassProperties.h"

#include "liveops/RemoteActivation.h"

namespace LiveOps {

Metagame::Rewards MonthlyPassReward::Items() const {
  Metagame::Rewards items;
  // An empty reward gives an empty list.
  for (const Metagame::RewardContents& line : reward.RewardContents)
    items.push_back({{line}});
  return items;
}

int MonthlyPassProperties::GetTierCost(int tierIndex) const {
  return tierIndex >= 0 && tierIndex < TierCount() ? tiers[tierIndex].tierCost : 0;
}

void MonthlyPassProperties::UpdateFromRemoteConfig() {
  TakeActivationFromRemote<MonthlyPassRcData>(*this, MonthlyPassRcKey);
}

}  // namespace LiveOps

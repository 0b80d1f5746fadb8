/*
 * Picks a slot's prize by the day's wins and takes the event's activation from the remote
 * configuration.
 */
#include "liveops/wheel/FortuneWheelProperties.h"

#include <algorithm>

#include "liveops/RemoteActivation.h"

namespace LiveOps {

const Metagame::BaseReward& FortuneWheelSlotReward::After(int wins) const {
  // With two increased rewards, 1 win gives the first, 2 or more the second.
  const int step = std::min(wins, static_cast<int>(increasedRewards.size()));
  return step > 0 ? increasedRewards[step - 1] : baseReward;
}

void FortuneWheelProperties::UpdateFromRemoteConfig() {
  TakeActivationFromRemote<FortuneWheelRcData>(*this, FortuneWheelRcKey);
}

}  // namespace LiveOps

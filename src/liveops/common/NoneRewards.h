#pragma once

#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

// Leaves what a chest can show: no reward without lines, and none that begins with the empty item.
inline void RemoveNoneRewardsFromChest(Metagame::Rewards& rewards) {
  std::erase_if(rewards, [](const Metagame::BaseReward& reward) {
    return reward.RewardContents.empty() ||
           reward.RewardContents.front().ItemIdToReward->ItemId == Metagame::ConstantsLWK::NONE_ID;
  });
}

}  // namespace LiveOps

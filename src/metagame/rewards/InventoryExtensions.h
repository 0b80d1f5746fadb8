#pragma once

#include "metagame/rewards/BaseReward.h"

namespace Metagame {

class InventoryExtensions {
 public:
  // Groups both into the first; with nothing to add that stays as it is.
  static void MergeRewardsLists(Rewards& originalList, const Rewards& added);
  static Rewards Clone(const Rewards& rewards) { return rewards; }
};

}  // namespace Metagame

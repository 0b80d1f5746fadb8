/*
 * Merges rewards through the inventory's grouping and puts the result in place of the first list.
 */
#include "metagame/rewards/InventoryExtensions.h"

#include "metagame/inventory/InventoryManager.h"

namespace Metagame {

void InventoryExtensions::MergeRewardsLists(Rewards& originalList, const Rewards& added) {
  if (!added.empty()) originalList = InventoryManager::GroupTwoBaseRewardsLists(originalList, added);
}

}  // namespace Metagame

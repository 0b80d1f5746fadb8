/*
 * Adds up the bought amounts of each item in one saved map. Note and AmountOf load it anew on each
 * call, so this class holds no copy between them.
 */
#include "store/BoughtItems.h"

#include "engine/base/OrderedMap.h"
#include "framework/storage/DataCache.h"

namespace Store {

using Quillon::DataCache;

namespace {

using BoughtAmounts = Engine::OrderedMap<std::string, int>;  // by the id of the item

BoughtAmounts LoadBoughtAmounts() {
  return DataCache::LoadData<BoughtAmounts>(BoughtItems::SaveKey).value_or(BoughtAmounts());
}

}  // namespace

void BoughtItems::Note(const Metagame::Rewards& goods) {
  BoughtAmounts amounts = LoadBoughtAmounts();
  for (const Metagame::BaseReward& reward : goods) {
    for (const auto& [id, amount] : reward.RewardContents) {
      // Unlimited items are left out of the sums. The same id adds up over rewards and purchases:
      // 100 and then 50 give 150.
      if (!id->IsUnlimited) amounts[id->ItemId] += amount;
    }
  }
  DataCache::SaveData(SaveKey, amounts, false);
}

int BoughtItems::AmountOf(const std::string& itemId) {
  BoughtAmounts amounts = LoadBoughtAmounts();
  const int* amount = amounts.Find(itemId);
  return amount ? *amount : 0;
}

void BoughtItems::Forget() {
  DataCache::RemoveData(SaveKey);
}

}  // namespace Store

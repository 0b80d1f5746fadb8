#include "store/OrderedGoods.h"

#include "engine/base/OrderedMap.h"
#include "engine/storage/Records.h"
#include "framework/storage/DataCache.h"
#include "store/catalog/Packs.h"

namespace Store {

using Metagame::Rewards;
using Quillon::DataCache;

namespace {

using Orders = Engine::OrderedMap<std::string, Rewards>;  // by product

Orders LoadOrders() {
  return DataCache::LoadData<Orders>(OrderedGoods::SaveKey).value_or(Orders());
}

}  // namespace

void OrderedGoods::Keep(const std::string& productId, const Rewards& goods) {
  Orders orders = LoadOrders();
  orders[productId] = goods;
  DataCache::SaveData(SaveKey, orders, false);
}

Rewards OrderedGoods::Of(const std::string& productId) {
  Orders orders = LoadOrders();
  const Rewards* ordered = orders.Find(productId);
  return ordered ? *ordered : Packs::RewardsOf(productId);
}

void OrderedGoods::Forget(const std::string& productId) {
  Orders orders = LoadOrders();
  if (orders.erase(productId) > 0) DataCache::SaveData(SaveKey, orders, false);
}

}  // namespace Store

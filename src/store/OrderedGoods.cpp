/*
 * Remembers what a product promised when it was ordered, so that a late delivery gives that and
 * not what the catalogue lists by then. Two saved maps, both by product id, hold the promised
 * rewards and the listed product. Keep writes them before the market is asked, Demand and Of serve
 * the granting, and Forget clears them after it.
 */
#include "store/OrderedGoods.h"

#include "engine/base/Errors.h"
#include "engine/storage/Records.h"
#include "framework/storage/DataCache.h"
#include "store/catalog/IStore.h"
#include "store/catalog/Packs.h"
#include "store/catalog/StoreModule.h"
#include "store/market/MarketManager.h"

namespace Store {

using Metagame::Rewards;
using Quillon::DataCache;

namespace {

using GoodsById = Engine::OrderedMap<std::string, Rewards>;

template <class ById>
ById LoadOrders(const char* key) {
  return DataCache::LoadData<ById>(key).value_or(ById());
}

template <class Order>
void SaveIn(const char* key, const std::string& productId, const Order& order) {
  auto orders = LoadOrders<Engine::OrderedMap<std::string, Order>>(key);
  orders[productId] = order;
  DataCache::SaveData(key, orders, false);
}

template <class ById>
void ForgetIn(const char* key, const std::string& productId) {
  ById orders = LoadOrders<ById>(key);
  if (orders.erase(productId) > 0) DataCache::SaveData(key, orders, false);
}

// Without a running store, or when it doesn't list the product, the shipped items are used.
std::vector<Quillon::ItemConfig> ListedItemsOf(const std::string& productId) {
  const auto* listed = Store::Instance() ? Store::Instance()->FindProduct(productId) : nullptr;
  return listed ? listed->Items : StoreModule::ShippedItemsOf(productId);
}

}  // namespace

// Records the new order and returns a function that undoes this, for the caller to run when
// nothing was sold. If an order for 500 coins is still open and one for 800 fails, the 500 are put
// back for the late delivery.
std::function<void()> OrderedGoods::Keep(const std::string& productId, const Rewards& goods) {
  const auto manager = MarketManager::Instance();
  const auto* product = manager ? manager->Market().FindQnProductInfo(productId) : nullptr;
  if (!product) return [] {};  // the market will refuse it

  const auto save = [productId](const Rewards& promised, const Product& listed) {
    SaveIn(SaveKey, productId, promised);
    SaveIn(ProductsKey, productId, listed);
  };
  const auto orders = LoadOrders<GoodsById>(SaveKey);
  const ProductsById products = Products();
  const Rewards* earlier = orders.Find(productId);
  const Product* earlierListed = products.Find(productId);
  // When its payment has come through, the store hands that over and sells nothing.
  const bool isPaid = earlier && manager->Market().IsFirstDelivery({.ProductId = productId});
  if (!isPaid) save(goods, {product->ProductType, ListedItemsOf(productId)});
  // Restoring needs both earlier records; otherwise the new ones stay.
  if (!earlier || !earlierListed) return [] {};
  // Copies, because the pointers lead into maps that end with this call.
  return [save, promised = *earlier, listed = *earlierListed] { save(promised, listed); };
}

void OrderedGoods::Forget(const std::string& productId) {
  const ProductsById products = Products();
  const Product* ordered = products.Find(productId);
  // Checked before anything is erased, as the type comes from the record itself. A subscription's
  // records stay after its delivery.
  if (ordered && ordered->ProductType == ProductType::Subscription) return;
  ForgetIn<GoodsById>(SaveKey, productId);
  ForgetIn<ProductsById>(ProductsKey, productId);
}

OrderedGoods::ProductsById OrderedGoods::Products() {
  return LoadOrders<ProductsById>(ProductsKey);
}

Rewards OrderedGoods::Of(const std::string& productId) {
  auto orders = LoadOrders<GoodsById>(SaveKey);
  const Rewards* ordered = orders.Find(productId);
  return ordered ? *ordered : Packs::RewardsOf(productId);
}

std::vector<Quillon::ItemConfig> OrderedGoods::ItemsOf(const std::string& productId) {
  const ProductsById products = Products();
  const Product* ordered = products.Find(productId);
  return ordered ? ordered->Items : ListedItemsOf(productId);
}

void OrderedGoods::Demand(const std::string& productId) {
  // Either kind of contents will do; it throws only when both are empty. LwkMarket::Grant calls
  // this before it touches the inventory, so a failure here gives nothing out.
  if (Of(productId).empty() && ItemsOf(productId).empty())
    throw Engine::InvalidOperationError("Nobody knows what " + productId + " holds.");
}

}  // namespace Store

#pragma once

#include <functional>
#include <string>

#include "engine/base/OrderedMap.h"
#include "framework/storage/IInventory.h"
#include "metagame/rewards/BaseReward.h"
#include "store/market/ProductType.h"

namespace Store {

// What the player was promised for a product when they asked for it. It is saved until they get it, which may
// take days: by then the sale may be over and the catalogue another one.
class OrderedGoods {
 public:
  static constexpr const char* SaveKey = "ordered-goods";
  static constexpr const char* ProductsKey = "ordered-products";

  // How the catalogue listed it.
  struct Product {
    ::Store::ProductType ProductType = ::Store::ProductType::Consumable;
    std::vector<Quillon::ItemConfig> Items;
  };
  using ProductsById = Engine::OrderedMap<std::string, Product>;

  // The answer is for an order that the store refuses: then an earlier one of this product holds again, whose
  // payment may still be under way.
  static std::function<void()> Keep(const std::string& productId, const Metagame::Rewards& goods);
  // Not a subscription: it runs on, and the store must know it, also when nobody sells it any more.
  static void Forget(const std::string& productId);
  static ProductsById Products();  // of the open orders

  // Without an order, what is sold now.
  static Metagame::Rewards Of(const std::string& productId);
  static std::vector<Quillon::ItemConfig> ItemsOf(const std::string& productId);  // the framework's
  // InvalidOperationError when both are empty: nobody knows what was paid for.
  static void Demand(const std::string& productId);
};
BOOST_DESCRIBE_STRUCT(OrderedGoods::Product, (), (ProductType, Items))

}  // namespace Store

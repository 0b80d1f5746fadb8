#pragma once

#include <string>
#include <vector>

#include "engine/base/Describe.h"
#include "framework/storage/IInventory.h"

namespace Store {

namespace StoreSystem {

// A product of the store, and what one purchase of it grants.
struct Product {
  std::string ProductId;
  bool IsConsumable = true;
  std::vector<Quillon::ItemConfig> Items;
};
BOOST_DESCRIBE_STRUCT(Product, (), (ProductId, IsConsumable, Items))

}  // namespace StoreSystem

struct Assortment {
  std::string AssortmentId;
  std::vector<StoreSystem::Product> Products;
  std::vector<std::string> Subscriptions;
  std::vector<std::vector<std::string>> LinkedSubscriptions;  // groups that belong together

  std::vector<std::string> AllSubscriptions() const {
    std::vector<std::string> ids = Subscriptions;
    for (const auto& group : LinkedSubscriptions)
      ids.insert(ids.end(), group.begin(), group.end());
    return ids;
  }
};
BOOST_DESCRIBE_STRUCT(Assortment, (), (AssortmentId, Products, Subscriptions, LinkedSubscriptions))

// An offer for the framework's coins.
struct PriceEntry {
  std::string ItemId;
  int Count = 0;
  int Price = 0;
};
BOOST_DESCRIBE_STRUCT(PriceEntry, (), (ItemId, Count, Price))

struct PriceList {
  std::string PriceListId;
  std::vector<PriceEntry> Items;
};
BOOST_DESCRIBE_STRUCT(PriceList, (), (PriceListId, Items))

}  // namespace Store

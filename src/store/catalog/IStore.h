#pragma once

#include "engine/base/Callback.h"
#include "framework/ServiceLocator.h"
#include "store/catalog/Catalog.h"

namespace Store {

// The catalogue of what can be bought. A fetch of the remote settings may replace it: keep no pointers.
class IStore {
 public:
  virtual ~IStore() = default;

  Engine::CallbackList<> OnCatalogueChanged;

  virtual void Purchase(const std::string& productId) = 0;  // for testers; the game buys through DataManager
  virtual bool Purchase(const PriceEntry& item) = 0;        // false: too few coins
  virtual const std::vector<Assortment>* Assortments() const = 0;  // nullptr while there is no market
  virtual const std::vector<PriceList>& PriceLists() const = 0;
  virtual bool HasMadeAtLeastOnePurchase() const = 0;
  // The first with this id; nullptr when there is none.
  virtual const StoreSystem::Product* FindProduct(const std::string& productId) const = 0;
};

// Store::Instance() is absent until the framework has started.
using Store = Quillon::ServiceLocator<IStore>;

}  // namespace Store

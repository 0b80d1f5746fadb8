#pragma once

#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "framework/IModuleStatus.h"
#include "framework/Purchase.h"
#include "store/market/Product.h"
#include "store/market/PurchaseFailReason.h"

namespace Engine {
class Component;
}

namespace Store {

using Quillon::Purchase;

class ICanRestorePurchases {
 public:
  virtual ~ICanRestorePurchases() = default;

  Engine::CallbackList<> OnRestoreProductsSuccess;
  Engine::CallbackList<const std::string&> OnRestoreProductsFailure;

  // What is restored arrives as a purchase.
  virtual void RestorePurchasedProducts() = 0;
};

class IMarketConsumableRegister {
 public:
  virtual ~IMarketConsumableRegister() = default;
  virtual bool ApplyConsumable(const std::string& productId) = 0;
};

// The store, as the game sees it. MarketManager has the one that there is.
class IMarket : public Quillon::IModuleStatus, public ICanRestorePurchases {
 public:
  Engine::CallbackList<> OnMarketReady;
  Engine::CallbackList<const std::string&> OnMarketError;
  // Grant inside the call: what is saved then is on the disk before the store hears that it was delivered.
  Engine::CallbackList<const Purchase&, bool /*isRestore*/> OnPurchasedProductSuccess;
  Engine::CallbackList<PurchaseFailReason> OnPurchasedProductFailure;

  virtual bool IsPurchaseInProgress() const = 0;
  virtual const Core::Products& UnavailableProducts() const = 0;
  virtual const Core::Products& AvailableProducts() const = 0;
  virtual const std::vector<Purchase>& Purchases() const = 0;  // of this run

  // `host` runs the market's routines.
  virtual void Initialize(Engine::Component& host, const Core::Products& configuredProducts) = 0;
  // False when it refuses; then no event follows.
  virtual bool PurchaseProduct(const std::string& productId) = 0;
  virtual bool IsSubscriptionActive(const std::string& productId) const = 0;
  virtual Core::Product* FindQnProductInfo(const std::string& productId) const = 0;  // may be nullptr
  // While a success is raised: it was paid for, and no installation has granted it yet.
  virtual bool IsFirstDelivery(const Purchase& purchase) const = 0;

  // nullptr when the store doesn't sell it.
  const Core::Product* FindAvailableProduct(const std::string& productId) const {
    return Core::FindProduct(AvailableProducts(), productId);
  }
  std::vector<std::string> AvailableProductNames() const {
    std::vector<std::string> names;
    for (const auto& product : AvailableProducts())
      names.push_back(product->ProductId);
    return names;
  }
};

}  // namespace Store

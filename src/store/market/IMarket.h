#pragma once

#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"
#include "framework/IModuleStatus.h"
#include "framework/Purchase.h"
#include "store/market/Product.h"
#include "store/market/PurchaseFailReason.h"

namespace Engine {
class Component;
}

namespace Store {

using Quillon::Purchase;

// How a purchase that was asked for has ended.
enum class PurchaseOutcome {
  Bought,   // and the player has the goods
  Owned,    // nothing was sold: the account has the product, and what lasts of it has been restored
  Pending,  // the payment is under way, or its goods could not be granted: they come later
  Failed,
};
BOOST_DESCRIBE_ENUM(PurchaseOutcome, Bought, Owned, Pending, Failed)
using PurchaseAnswer = Engine::Callback<PurchaseOutcome, const Purchase&>;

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
  // After the goods have been granted.
  Engine::CallbackList<const Purchase&, bool /*isRestore*/> OnPurchasedProductSuccess;
  Engine::CallbackList<PurchaseFailReason> OnPurchasedProductFailure;

  // Somebody who hands out a part of what is bought, each under a name of its own, which is saved. It grants
  // all of its part before it returns, or throws and has granted nothing: then the store keeps the purchase,
  // and the part is asked for again when that comes again.
  struct Granter {
    std::string part;
    Engine::Callback<const Purchase&> grant;
  };
  std::vector<Granter> Granters;

  virtual bool IsPurchaseInProgress() const = 0;
  virtual const Core::Products& UnavailableProducts() const = 0;
  virtual const Core::Products& AvailableProducts() const = 0;
  virtual const std::vector<Purchase>& Purchases() const = 0;  // of this run

  // `host` runs the market's routines.
  virtual void Initialize(Engine::Component& host, const Core::Products& configuredProducts) = 0;
  // One at a time. The answer comes once, after the events; none when it refuses, which is false.
  virtual bool PurchaseProduct(const std::string& productId, PurchaseAnswer onAnswer = {}) = 0;
  virtual bool IsSubscriptionActive(const std::string& productId) const = 0;
  virtual Engine::DateTime SubscriptionEnd(const std::string& productId) const = 0;  // UTC; of an active one
  virtual bool IsOwned(const std::string& productId) const = 0;  // for good: asking for it costs nothing
  // False: there may be subscriptions that the store can't tell of.
  virtual bool KnowsAllSubscriptions() const = 0;
  virtual Core::Product* FindQnProductInfo(const std::string& productId) const = 0;  // may be nullptr
  // It was paid for, and has not been granted before; still so while a success is raised. Without a
  // transaction: whether the store holds such a payment for the product.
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

#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/flow/Task.h"
#include "engine/objects/Ref.h"
#include "platform/store/StoreProduct.h"

namespace Platform {

// Hears from the store, on the main thread and never inside a request.
class StoreListener {
 public:
  virtual ~StoreListener() = default;

  virtual void OnInitialized() = 0;
  virtual void OnInitializeFailed(const std::string& reason, const std::string& message) = 0;
  // Bought, restored, or paid earlier and never confirmed.
  virtual void ProcessPurchase(const StoreProduct& product) = 0;
  virtual void OnPurchaseFailed(const StoreProduct& product, const StoreFailure& failure) = 0;
};

// The platform's store, which takes the player's money.
class StoreService {
 public:
  struct Definition {
    std::string id;
    ProductKind kind;
  };

  static StoreService& Current();
  virtual ~StoreService() = default;

  virtual void Initialize(std::vector<Definition> products, Engine::Ref<StoreListener> listener) = 0;
  // All that were registered, also those that it doesn't sell.
  virtual std::vector<StoreProduct> Products() const = 0;
  virtual std::optional<StoreProduct> Find(const std::string& productId) const = 0;
  virtual std::optional<SubscriptionInfo> SubscriptionOf(const std::string& productId) const = 0;
  // False: there may be earlier ones, also subscriptions, that it can't tell of.
  virtual bool KnowsAllPayments() const = 0;

  virtual void InitiatePurchase(const std::string& productId) = 0;
  // Until then the store delivers the purchase again at every start.
  virtual void ConfirmPurchase(const std::string& transactionId) = 0;

  virtual bool CanRestore() const = 0;
  // Delivers what the account owns, then ends.
  virtual Engine::Task<void> RestoreTransactions() = 0;
};

}  // namespace Platform

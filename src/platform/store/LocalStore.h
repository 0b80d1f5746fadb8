#pragma once

#include "platform/StandIn.h"
#include "platform/store/LocalStoreAccount.h"
#include "platform/store/LocalStoreProducts.h"
#include "platform/store/StoreService.h"

namespace Platform {

// Stands in for the platform's store: it asks with a sheet and takes no money. Subscriptions run out by the
// device's clock and are not renewed.
class LocalStore final : public StoreService, public StandIn {
 public:
  static constexpr const char* AccountFile = "store-account.json";

  enum class Payments {
    Succeed,
    Decline,
    Duplicate,  // paid, but reported as a product that the player has already
  };

  static LocalStore& Instance();
  LocalStore();  // through Instance

  // Also settings of a profile.
  Payments payments = Payments::Succeed;
  bool canRestore = true;
  std::string currency;     // in place of the listed ones; the amounts stay
  std::string accountPath;  // the same account for several data folders

  const LocalStoreAccount& Account() const { return _account; }

  void Initialize(std::vector<Definition> products, Engine::Ref<StoreListener> listener) override;
  std::vector<StoreProduct> Products() const override;
  std::optional<StoreProduct> Find(const std::string& productId) const override;
  std::optional<SubscriptionInfo> SubscriptionOf(const std::string& productId) const override;
  bool KnowsAllPayments() const override { return _account.KnowsAllPayments(); }
  void InitiatePurchase(const std::string& productId) override { Sell(productId).Detach(); }
  void ConfirmPurchase(const std::string& transactionId) override { Confirm(transactionId).Detach(); }
  bool CanRestore() const override { return canRestore; }
  Engine::Task<void> RestoreTransactions() override;

 private:
  Engine::Task<void> Connect();
  Engine::Task<bool> TryToConnect();
  Engine::Task<void> Sell(std::string productId);
  Engine::Task<void> Deliver(StoreProduct product);
  Engine::Task<std::optional<StoreFailure>> TakePayment(std::string productId);
  Engine::Task<void> Confirm(std::string transactionId);

  const LocalStoreProducts::Listing* ListingOf(const std::string& productId) const;
  StoreProduct Describe(const Definition& definition) const;
  bool IsOwned(const StoreProduct& product) const;

  std::vector<Definition> _registered;
  std::vector<LocalStoreProducts::Listing> _listings;
  LocalStoreAccount _account;
  Engine::Ref<StoreListener> _listener;
};
BOOST_DESCRIBE_ENUM(LocalStore::Payments, Succeed, Decline, Duplicate)

}  // namespace Platform

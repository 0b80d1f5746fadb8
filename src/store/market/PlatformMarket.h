/*
 * Joins two interfaces over one set of state: the game asks through IMarket, and the store reports
 * through StoreListener. Initialize hands this object to the store as its listener; the callbacks
 * then change the status, lists, purchases and pending request that the queries read.
 */
#pragma once

#include <optional>

#include "engine/flow/Routine.h"
#include "platform/store/StoreService.h"
#include "store/market/IMarket.h"

namespace Store {

// The market over the platform's store. MarketManager owns it.
class PlatformMarket final : public IMarket, public Platform::StoreListener, public Engine::Mortal {
 public:
  // In seconds of real time, for the store's first answer.
  static constexpr float TimeoutDuration = 10;
  // In seconds; a restore that takes longer is reported as failed, though the store may still
  // finish it.
  static constexpr float LongestRestoreSeconds = 30;

  explicit PlatformMarket(Platform::StoreService& store) : _store(store) {}

  Engine::CallbackList<> OnRestoreStarted;
  // For the current state use IsSubscriptionActive or SubscriptionEnd, which ask the store each
  // time.
  std::vector<Platform::SubscriptionInfo> SubscriptionInfos;  // as they were when they became known

  const Core::Products& ConfiguredProducts() const { return _configured; }
  // Makes IsSubscriptionActive false until a purchase is recorded again, but leaves IsOwned alone,
  // as that reads the store's receipt.
  void ForgetPurchases() { _purchases.clear(); }  // for testers

  Quillon::ModuleStatus Status() const override { return _status; }
  bool IsPurchaseInProgress() const override { return _request.has_value(); }
  const Core::Products& UnavailableProducts() const override { return _unavailable; }
  const Core::Products& AvailableProducts() const override { return _available; }
  const std::vector<Purchase>& Purchases() const override { return _purchases; }
  void Initialize(Engine::Component& host, const Core::Products& configuredProducts) override;
  // When this returns false, the request was refused and onAnswer is not called.
  bool PurchaseProduct(const std::string& productId, PurchaseAnswer onAnswer = {}) override;
  bool IsOwned(const std::string& productId) const override;
  bool IsSubscriptionActive(const std::string& productId) const override;
  Engine::DateTime SubscriptionEnd(const std::string& productId) const override;
  bool KnowsAllSubscriptions() const override { return _store.KnowsAllPayments(); }
  Core::Product* FindQnProductInfo(const std::string& productId) const override;
  bool IsFirstDelivery(const Purchase& purchase) const override;
  void RestorePurchasedProducts() override;

  void OnInitialized() override;
  void OnInitializeFailed(const std::string& reason, const std::string& message) override;
  void ProcessPurchase(const Platform::StoreProduct& product) override;
  void OnPurchaseFailed(const Platform::StoreProduct& product,
                        const Platform::StoreFailure& failure) override;

 private:
  // What the player has asked the store for.
  struct Request {
    std::string productId;
    PurchaseAnswer onAnswer;
  };

  Engine::Routine TimeOut();
  void SortProducts();
  std::string LookAtReceipt(const Platform::StoreProduct& product, const std::string& line);
  void ProcessSubscription(const Platform::StoreProduct& product);
  std::string WhyRefused(const std::string& productId) const;
  bool HasPurchaseOf(const std::string& productId) const;
  std::optional<Request> TakeRequestFor(const std::string& productId);
  void Deliver(const Platform::StoreProduct& product);
  void DeliverOwned(const Platform::StoreProduct& product);
  bool Grant(const Platform::StoreProduct& product, const Purchase& purchase) const;
  static void Answer(const std::optional<Request>& request, PurchaseOutcome outcome,
                     const Purchase& purchase = {});
  void Confirm(const Platform::StoreProduct& product);
  Engine::Task<void> Restore();

  // Not owned, so the service must outlive the market.
  Platform::StoreService& _store;
  Quillon::ModuleStatus _status = Quillon::ModuleStatus::WaitingInitialization;
  // Apart from _status, because that may say Error after a timeout; once the store has opened,
  // this stays true.
  bool _connected = false;
  // The last two hold the same product objects as the first, split by what the store can sell.
  Core::Products _configured, _available, _unavailable;
  std::vector<Purchase> _purchases;
  // Holds a value from PurchaseProduct until the store reports on that product, and blocks a
  // second purchase meanwhile.
  std::optional<Request> _request;
  Platform::StoreProduct _delivered;  // the latest
};

}  // namespace Store

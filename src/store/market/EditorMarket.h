/*
 * Declares a market whose answers are largely constant: no purchase is in progress, no product is
 * unavailable or owned, and each delivery is a first one. What changes is the status, the product
 * list and the purchases; Initialize sets the first two and PurchaseProduct adds to the last.
 */
#pragma once

#include "engine/objects/Ref.h"
#include "store/market/IMarket.h"

namespace Store {

// A market for runs without any store: it offers everything and grants every purchase at once.
class EditorMarket final : public IMarket {
 public:
  // When set, it is given the id of each product bought, to hand out the goods.
  Engine::Ref<IMarketConsumableRegister> ConsumableRegister;  // may be absent

  Quillon::ModuleStatus Status() const override { return _status; }
  bool IsPurchaseInProgress() const override { return false; }
  // Returns a reference, so the empty list has to be a member that outlives the call.
  const Core::Products& UnavailableProducts() const override { return _none; }
  const Core::Products& AvailableProducts() const override { return _products; }
  const std::vector<Purchase>& Purchases() const override { return _purchases; }
  void Initialize(Engine::Component& host, const Core::Products& configuredProducts) override;
  bool PurchaseProduct(const std::string& productId, PurchaseAnswer onAnswer = {}) override;
  bool IsOwned(const std::string&) const override { return false; }  // by an account, of which it has none
  bool IsSubscriptionActive(const std::string& productId) const override;
  // The greatest date, so a subscription bought here doesn't run out.
  Engine::DateTime SubscriptionEnd(const std::string&) const override { return Engine::DateTime::MaxValue(); }
  bool KnowsAllSubscriptions() const override { return true; }
  Core::Product* FindQnProductInfo(const std::string& productId) const override {
    return Core::FindProduct(_products, productId);
  }
  bool IsFirstDelivery(const Purchase&) const override { return true; }
  // There is nothing to bring back, and neither restore event is raised.
  void RestorePurchasedProducts() override {}

 private:
  // Goes straight to Ready in Initialize, with no state between.
  Quillon::ModuleStatus _status = Quillon::ModuleStatus::WaitingInitialization;
  Core::Products _products, _none;
  std::vector<Purchase> _purchases;
};

}  // namespace Store

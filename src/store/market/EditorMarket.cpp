/*
 * Plays a store in memory: it offers the configured products at once, and a purchase is recorded,
 * announced and answered within the same call.
 */
#include "store/market/EditorMarket.h"

#include <algorithm>

#include "engine/base/Time.h"

namespace Store {

void EditorMarket::Initialize(Engine::Component&, const Core::Products& configuredProducts) {
  _status = Quillon::ModuleStatus::Ready;
  _products = configuredProducts;
  OnMarketReady();
}

bool EditorMarket::PurchaseProduct(const std::string& productId, PurchaseAnswer onAnswer) {
  // The frame number serves as transaction id, so purchases made in one frame share it.
  const Purchase purchase{.ProductId = productId, .TransactionId = std::to_string(Engine::Time::Frame())};
  _purchases.push_back(purchase);
  OnPurchasedProductSuccess(purchase, false);
  if (ConsumableRegister) ConsumableRegister->ApplyConsumable(productId);
  // Comes last, since IMarket promises the answer after the events.
  onAnswer(PurchaseOutcome::Bought, purchase);
  return true;
}

bool EditorMarket::IsSubscriptionActive(const std::string& productId) const {
  return std::ranges::count(_purchases, productId, &Purchase::ProductId) > 0;
}

}  // namespace Store

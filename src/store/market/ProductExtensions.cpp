/*
 * Stateless translations between the store's types and the game's, for product kinds, failure
 * reasons and purchases, plus a product line for the log.
 */
#include "store/market/ProductExtensions.h"

#include <fmt/format.h>

namespace Store {

using Platform::ProductKind;

ProductType ProductExtensions::ToQnProductType(ProductKind kind) {
  if (kind == ProductKind::NonConsumable) return ProductType::NonConsumable;
  // A kind that is neither of the two named ones becomes Consumable.
  return kind == ProductKind::Subscription ? ProductType::Subscription : ProductType::Consumable;
}

ProductKind ProductExtensions::ToPluginProductType(ProductType type) {
  if (type == ProductType::NonConsumable) return ProductKind::NonConsumable;
  return type == ProductType::Subscription ? ProductKind::Subscription : ProductKind::Consumable;
}

PurchaseFailReason ProductExtensions::ToQnPurchaseFailReason(Platform::StoreFailureReason reason) {
  const int number = static_cast<int>(reason);
  // The number is carried over unchanged, so both enums must list their reasons in the same order.
  // If Unknown were 7, then 6 would pass through, while 7 and -1 would become Unknown.
  const bool known = number >= 0 && number < static_cast<int>(PurchaseFailReason::Unknown);
  return known ? static_cast<PurchaseFailReason>(number) : PurchaseFailReason::Unknown;
}

// The store gives one transaction id and one receipt, so the id fills three fields and the receipt
// two.
Quillon::Purchase ProductExtensions::ToPurchase(const Platform::StoreProduct& product) {
  return {.EventId = product.transactionId,
          .LocalPrice = product.price,
          .ProductId = product.id,
          .StoreId = product.transactionId,
          .LocalCurrency = product.currency,
          .Receipt = product.receipt,
          .SignedReceipt = product.receipt,
          .TransactionId = product.transactionId};
}

std::string ProductExtensions::DumpInfo(const Core::Product& product) {
  return fmt::format("{}, {}, {}, {}, {}", product.Title, product.Description, product.IsoCurrencyCode,
                     product.LocalizedPrice.ToString({}, Engine::Culture::Invariant()),
                     product.LocalizedPriceString);
}

}  // namespace Store

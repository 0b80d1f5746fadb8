/*
 * Declares stateless conversions that turn the platform store's product kinds, failure reasons and
 * product records into the game's own types, with one conversion back for product kinds and a text
 * dump of a product.
 */
#pragma once

#include <string>

#include "framework/Purchase.h"
#include "platform/store/StoreProduct.h"
#include "store/market/Product.h"
#include "store/market/PurchaseFailReason.h"

namespace Store {

// Between the platform store's records and the market's.
class ProductExtensions {
 public:
  static ProductType ToQnProductType(Platform::ProductKind kind);
  static Platform::ProductKind ToPluginProductType(ProductType type);
  static PurchaseFailReason ToQnPurchaseFailReason(Platform::StoreFailureReason reason);
  static Quillon::Purchase ToPurchase(const Platform::StoreProduct& product);

  static std::string DumpInfo(const Core::Product& product);
};

}  // namespace Store

#pragma once

#include <string>

namespace Store {

class StoreUtility {
 public:
  // There is a catalogue, and the market has its prices.
  static bool IsStoreReady();
  static bool IsRemoveAdsAvailable();
  static bool IsRestoreProductAvailable();

  // What the event service calls a product: "coins", "pack" or "subscription".
  static constexpr const char* UnknownFamily = "unknown";
  static std::string GetProductFamily(const std::string& productId);
};

}  // namespace Store

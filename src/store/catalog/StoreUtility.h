#pragma once

namespace Store {

class StoreUtility {
 public:
  // There is a catalogue, and the market has its prices.
  static bool IsStoreReady();
  static bool IsRemoveAdsAvailable();
  static bool IsRestoreProductAvailable();
};

}  // namespace Store

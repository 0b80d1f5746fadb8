#pragma once

#include <string>

namespace Store {

// The pack that is sold only once, and never to a high spender.
class BeginnerBundle {
 public:
  static constexpr const char* PackName = "beginner";
  static constexpr const char* BoughtKey = "BeginnerBundleHasBeenBought";

  static bool IsOnSale();
  static void NotePurchase(const std::string& productId);  // of any product
};

}  // namespace Store

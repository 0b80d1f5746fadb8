#pragma once

#include <string>

#include "engine/values/Decimal.h"

namespace Quillon {

// One bought product, as the store reported it.
struct Purchase {
  std::string EventId;
  Engine::Decimal LocalPrice;
  std::string ProductId;
  std::string StoreId;
  std::string LocalCurrency;  // ISO code
  std::string Receipt;
  std::string SignedReceipt;
  std::string TransactionId;
};

}  // namespace Quillon

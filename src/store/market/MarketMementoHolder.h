#pragma once

#include <string>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"
#include "store/market/IMarket.h"

namespace Store {

// Everything that the player ever bought on this device. MarketManager owns it.
class MarketMementoHolder final : public Engine::Mortal {
 public:
  static constexpr const char* LifetimePurchasesKeyV1 = "LifetimePurchasesMementos";
  static constexpr const char* LifetimePurchasesKeyV2 = "LifetimePurchasesMementosV2";
  static constexpr const char* OneTimeDeleteKey = "MarketMementoHolder_OneTimeDelete";

  // Stored as a pair.
  struct Memento {
    std::string Item1;       // the product
    Engine::DateTime Item2;  // by the device's clock
  };

  explicit MarketMementoHolder(IMarket& market);

  const std::vector<Memento>& LifetimePurchases() const { return _purchases; }  // oldest first

 private:
  void CapturePurchase(const Purchase& purchase, bool isRestore);

  std::vector<Memento> _purchases;
};
BOOST_DESCRIBE_STRUCT(MarketMementoHolder::Memento, (), (Item1, Item2))

}  // namespace Store

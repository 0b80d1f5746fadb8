#pragma once

#include "engine/base/Describe.h"
#include "metagame/config/CheckPrices.h"

namespace Screens {

// A designer record: what a revive costs, in coins.
struct RevivePrice {
  int coinsCost = 100;
  int moreAfterEachTimeOut = 50;  // in the same attempt, up to the highest
  int highestCost = 200;

  void Check() const { Metagame::CheckPrices({coinsCost, moreAfterEachTimeOut, highestCost}); }
};
BOOST_DESCRIBE_STRUCT(RevivePrice, (), (coinsCost, moreAfterEachTimeOut, highestCost))

}  // namespace Screens

#pragma once

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Errors.h"

namespace Screens {

// A designer record: what a revive costs, in coins.
struct RevivePrice {
  int coinsCost = 100;
  int moreAfterEachTimeOut = 50;  // in the same attempt, up to the highest
  int highestCost = 200;

  void Check() const {
    if (std::min({coinsCost, moreAfterEachTimeOut, highestCost}) < 0)
      throw Engine::Error("a price can't be negative");
  }
};
BOOST_DESCRIBE_STRUCT(RevivePrice, (), (coinsCost, moreAfterEachTimeOut, highestCost))

}  // namespace Screens

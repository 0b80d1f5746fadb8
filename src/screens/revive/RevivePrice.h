#pragma once

#include "engine/base/Describe.h"
#include "metagame/config/Price.h"

namespace Screens {

// A designer record: what a revive costs, in coins.
struct RevivePrice {
  Metagame::Price coinsCost = 100;
  Metagame::Price moreAfterEachTimeOut = 50;  // in the same attempt, up to the highest
  Metagame::Price highestCost = 200;
};
BOOST_DESCRIBE_STRUCT(RevivePrice, (), (coinsCost, moreAfterEachTimeOut, highestCost))

}  // namespace Screens

#pragma once

#include <algorithm>
#include <initializer_list>

#include "engine/base/Errors.h"

namespace Metagame {

// For the records that hold them: a negative one would pay whoever buys.
inline void CheckPrices(std::initializer_list<int> prices) {
  if (std::min(prices) < 0) throw Engine::Error("a price can't be negative");
}

}  // namespace Metagame

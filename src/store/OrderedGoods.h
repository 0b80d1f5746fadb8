#pragma once

#include <string>

#include "metagame/rewards/BaseReward.h"

namespace Store {

// What the player was promised for a product when they asked for it. It is saved until they get it, which may
// take days: by then the sale may be over and the catalogue another one.
class OrderedGoods {
 public:
  static constexpr const char* SaveKey = "ordered-goods";

  static void Keep(const std::string& productId, const Metagame::Rewards& goods);
  static Metagame::Rewards Of(const std::string& productId);  // without an order, what is sold now
  static void Forget(const std::string& productId);
};

}  // namespace Store

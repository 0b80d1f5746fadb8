#pragma once

#include <string>

#include "metagame/rewards/BaseReward.h"

namespace Store {

// What a pack holds and costs.
struct StoreItemInfo {
  std::string productName;  // NameOf(productId)
  std::string productId;
  Metagame::Rewards goods;  // what the buyer gets; the numbers say the same on the card
  int coins = 0;
  int powerup1 = 0, powerup2 = 0, powerup3 = 0, powerup4 = 0;  // the fourth is the freeze
  int booster1 = 0, booster2 = 0;                              // the second is the extra time
  int unlimitedBooster1 = 0, unlimitedBooster2 = 0;            // minutes
  int lives = 0;                                               // hours of unlimited lives
  std::string price;

  static std::string NameOf(const std::string& productId);  // what follows the last dot

  void SetCount(const std::string& catalogItemId, int count);  // other items than its own are ignored
};

}  // namespace Store

#pragma once

#include <string>

#include "metagame/rewards/BaseReward.h"

namespace Store {

// What the catalogue's products hold for the meta-game. The catalogue has its own names: "powerup4" is the
// freeze, "booster2" the extra time, "unlimitedBooster1" and 2 count minutes, and "lives" hours.
class Packs {
 public:
  // One reward an item, in the catalogue's order; none for a product that it doesn't list. What a sale
  // sells holds what the sale's record says.
  static Metagame::Rewards RewardsOf(const std::string& productId);
  // Whether the catalogue lists it with a removal of advertisements, of whatever kind.
  static bool RemovesAds(const std::string& productId);
};

}  // namespace Store

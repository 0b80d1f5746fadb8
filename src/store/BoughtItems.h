#pragma once

#include <string>

#include "metagame/rewards/BaseReward.h"

namespace Store {

// How much of each item was paid for on this installation. A saved game that is adopted later knows nothing
// of it.
class BoughtItems {
 public:
  static constexpr const char* SaveKey = "bought-items";

  static void Note(const Metagame::Rewards& goods);
  static int AmountOf(const std::string& itemId);
  static void Forget();
};

}  // namespace Store

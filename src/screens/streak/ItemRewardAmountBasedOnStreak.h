#pragma once

#include <algorithm>

#include "screens/streak/AStreakAmountView.h"

namespace Screens {

// For the streak that the player is about to reach.
class ItemRewardAmountBasedOnStreak final : public AStreakAmountView {
 public:
  void Setup(const StreakQueries::Collectable& collectable, int currentWinningStreak) const {
    Show(collectable, std::clamp(currentWinningStreak, 0, 3));
  }
};

}  // namespace Screens

#pragma once

#include "screens/streak/AStreakAmountView.h"

namespace Screens {

// For any step of the streak.
class ItemAmountIconStreakViewDynamic final : public AStreakAmountView {
 public:
  void Setup(const StreakQueries::Collectable& collectable, int streakLevel) const {
    Show(collectable, streakLevel);
  }
};

}  // namespace Screens

#pragma once

#include "screens/streak/AStreakAmountView.h"

namespace Screens {

// For the step of the streak that it stands on.
class ItemAmountIconStreakView final : public AStreakAmountView {
 public:
  int streakLevel = 0;

  void Setup(const StreakQueries::Collectable& collectable) const { Show(collectable, streakLevel); }
};

}  // namespace Screens

#pragma once

#include "screens/streak/StreakQueries.h"

namespace Screens {

// How many of one collectable any step of the streak brings.
class ItemAmountIconStreakViewDynamic final : public Engine::Component {
 public:
  Engine::Ref<Engine::Label> amountText;

  void Setup(const StreakQueries::Collectable& collectable, int streakLevel) {
    StreakQueries::ShowAmount(*this, *amountText, streakLevel, collectable);
  }
};

}  // namespace Screens

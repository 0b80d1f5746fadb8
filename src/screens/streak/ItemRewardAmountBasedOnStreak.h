#pragma once

#include <algorithm>

#include "engine/ui/Picture.h"
#include "metagame/collectables/Collectable.h"
#include "screens/streak/StreakQueries.h"

namespace Screens {

// A collectable's icon, and how many of it a streak brings into each level.
class ItemRewardAmountBasedOnStreak final : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> iconImage;
  Engine::Ref<Engine::Label> amountText;

  void Setup(const StreakQueries::Collectable& collectable, int currentWinningStreak) {
    iconImage->image = collectable->Icon(0);
    StreakQueries::ShowAmountInLevels(*this, *amountText, std::clamp(currentWinningStreak, 0, 3),
                                      collectable);
  }
};

}  // namespace Screens

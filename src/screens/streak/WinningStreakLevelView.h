#pragma once

#include <vector>

#include "engine/ui/Group.h"
#include "engine/ui/Picture.h"
#include "screens/streak/CrownGiftView.h"
#include "screens/streak/ItemAmountIconStreakView.h"

namespace Screens {

// One step of the streak: its crown and its gifts, lit once it is reached.
class WinningStreakLevelView final : public Engine::Component {
 public:
  int streakLevel = 0;  // from 0
  Engine::Ref<Engine::Picture> streakPanelBG;
  Engine::Ref<Engine::Group> streakPanelCrownCanvasGroup;
  std::vector<Engine::Ref<ItemAmountIconStreakView>> streakItems;  // one a streak collectable
  Engine::Ref<CrownGiftView> gift;

  void Setup(int currentWinningStreak);
};

}  // namespace Screens

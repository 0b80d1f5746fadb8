#include "screens/streak/WinningStreakLevelView.h"

#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/config/GameConfiguration.h"

namespace Screens {

void WinningStreakLevelView::Setup(int currentWinningStreak) {
  const bool reached = streakLevel < currentWinningStreak;
  streakPanelBG->SetEnabled(reached);
  streakPanelCrownCanvasGroup->alpha = reached ? 1 : 0.7f;
  const auto& collectables = Metagame::GameConfiguration::Get().CollectablesDatabase->streakCollectables;
  for (std::size_t i = 0; i < streakItems.size(); ++i) {
    if (i < collectables.size()) {
      streakItems[i]->Setup(collectables[i]);
    } else {
      streakItems[i]->Object().SetActive(false);
    }
  }
}

}  // namespace Screens

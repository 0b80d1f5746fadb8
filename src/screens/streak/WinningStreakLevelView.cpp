/*
 * Lights a step once the streak exceeds its index from 0, so step 0 lights at 1, and hands its
 * gift the number from 1.
 */
#include "screens/streak/WinningStreakLevelView.h"

#include "screens/streak/StreakQueries.h"

namespace Screens {

void WinningStreakLevelView::Setup(int currentWinningStreak) {
  const bool reached = streakLevel < currentWinningStreak;
  streakPanelBG->SetEnabled(reached);
  streakPanelCrownCanvasGroup->alpha = reached ? 1 : 0.7f;
  StreakQueries::SetupItems(streakItems);
  gift->Setup(streakLevel + 1);
}

}  // namespace Screens

/*
 * Shows a counted streak as a bar and lit steps, then leaves the popup queue through the callback
 * given to HidePanel. Both buttons and the back key end in Close.
 */
#include "screens/streak/WinningStreakPanel.h"

#include "metagame/DataManager.h"
#include "screens/streak/StreakQueries.h"

namespace Screens {

void WinningStreakPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  winningStreakContinueButton->onClick.Add(this, &WinningStreakPanel::Close);
  winningStreakCloseButton->onClick.Add(this, &WinningStreakPanel::Close);
}

Presentation::IPopup* WinningStreakPanel::HandlePopupToShow() {
  StreakQueries::CompleteTutorialStep();
  return this;
}

void WinningStreakPanel::Show() {
  const int streak = Metagame::DataManager::Get()->GetCurrentWinningStreak();
  // A streak of 2 fills two thirds; the cast keeps the division from truncating to 0.
  winningStreakPanelFillBar->fillAmount = static_cast<float>(streak) / 3;
  for (const auto& view : streakLevelViews)
    view->Setup(streak);
  ShowPanel(AnimationDuration);
}

void WinningStreakPanel::Close() {
  HidePanel({this, [this] { LeaveQueue(); }}, AnimationDuration);
}

}  // namespace Screens

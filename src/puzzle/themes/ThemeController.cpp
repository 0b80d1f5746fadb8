/*
 * Each button click selects the next theme and passes it to the listeners.
 */
#include "puzzle/themes/ThemeController.h"

namespace Puzzle {

void ThemeController::OnStart() {
  if (btnThemes) {
    btnThemes->onClick.Add(this, &ThemeController::SelectNextTheme);
  }
}

void ThemeController::SelectNextTheme() {
  // Of 3 themes, index 2 wraps to 0.
  vnThemeIndex = (vnThemeIndex + 1) % static_cast<int>(vnThemes.size());
  OnThemeChanged(CurrentTheme());
}

}  // namespace Puzzle

#pragma once

#include <utility>

#include "screens/streak/WinningStreakLevelViewDynamic.h"

namespace Screens {

// The bar between the crown that the player has and the next one; a part of the banner and of the info panel.
struct StreakTierProgress {
  static constexpr const char* StreakLevelProgressFormat = "{0}/{1}";

  Engine::Ref<Engine::Picture> winningStreakPanelFillBar;
  Engine::Ref<Engine::Label> streakLevelTMPProgress;
  Engine::Ref<WinningStreakLevelViewDynamic> nextTierStreakView, previousTierStreakView;

  void ShowCrowns(const Metagame::WinningStreakTierAndTimeBehaviour& rule, int tiersCompleted,
                  int streak) const;
  void ShowWins(std::pair<int, int> winsAndNeeded) const;
  void ShowBar(
      const Metagame::WinningStreakTierAndTimeBehaviour& rule) const;  // fill and text, as they are now
};

}  // namespace Screens

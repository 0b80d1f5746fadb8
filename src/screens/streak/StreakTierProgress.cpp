/*
 * Draws the way between two crowns. ShowCrowns takes counts from the caller, so that the banner
 * can draw an earlier state, while ShowBar reads the rule as it is now and hands the text to
 * ShowWins.
 */
#include "screens/streak/StreakTierProgress.h"

#include <algorithm>

#include "engine/values/Format.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"

namespace Screens {

void StreakTierProgress::ShowCrowns(const Metagame::WinningStreakTierAndTimeBehaviour& rule,
                                    int tiersCompleted, int streak) const {
  const auto show = [&](WinningStreakLevelViewDynamic& view, int level) {
    view.Setup(level, rule.GetCrownSpriteBack(level), rule.GetCrownSpriteFront(level));
  };
  show(*nextTierStreakView, std::min(tiersCompleted + 1, rule.MaxStreak));
  const bool wearsACrown = streak >= 1 && streak <= tiersCompleted;
  previousTierStreakView->Object().SetActive(wearsACrown);
  // Capped one below the last, so the two views differ: with a MaxStreak of 3, three tiers done
  // and a streak of 3, crowns 3 and 2 show.
  if (wearsACrown) show(*previousTierStreakView, std::min(streak, rule.MaxStreak - 1));
}

void StreakTierProgress::ShowWins(std::pair<int, int> winsAndNeeded) const {
  streakLevelTMPProgress->SetText(
      Engine::Text::Format(StreakLevelProgressFormat, winsAndNeeded.first, winsAndNeeded.second));
}

void StreakTierProgress::ShowBar(const Metagame::WinningStreakTierAndTimeBehaviour& rule) const {
  winningStreakPanelFillBar->fillAmount = rule.GetFillBarProgress();
  // After the last tier no count is left to show, so the text keeps its old value.
  if (rule.GetTierCompleted() < rule.MaxStreak) ShowWins(rule.GetCurrentNumberOfLevelsToAdvanceTier());
}

}  // namespace Screens

/*
 * Shows what a loss would take, under either kind of streak rule. A tier rule gives the crown
 * being worked for, another rule the streak itself. Setup turns both into one number from 1 that
 * picks the crown, the tokens and the gift.
 */
#include "screens/streak/WinningStreakPage.h"

#include <algorithm>

#include "metagame/DataManager.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"

namespace Screens {

using Metagame::DataManager;

bool WinningStreakPage::CanBeShown() const {
  if (!DataManager::Get()->IsWinningStreakActive()) return false;
  const auto* rule = StreakQueries::TierRule();
  return rule ? rule->GetCurrentLevelProgress() != 0 : DataManager::Get()->GetCurrentWinningStreak() > 0;
}

void WinningStreakPage::Setup(const Collectables&) {
  if (!DataManager::Get()->IsWinningStreakActive()) return;
  const auto* rule = StreakQueries::TierRule();
  // With one tier completed the page shows crown 2, which is index 1 in ShowCrown.
  const int streak = rule ? rule->GetTierCompleted() + 1 : DataManager::Get()->GetCurrentWinningStreak();
  const bool keepsCrown = rule && rule->GetCurrentWinningStreak() > 0;
  caption->SetLocalizationKey(keepsCrown ? "lwk_lose_way_to_crown" : "lwk_lose_streak");
  ShowCrown(streak - 1);
  StreakQueries::SetupItems(streakItems, streak);
  gift->Setup(streak);
}

void WinningStreakPage::ShowCrown(int index) const {
  if (streakCrownImages.empty()) return;
  // Raised to 0 before the cast, so -1 gives the first crown instead of a huge index; 3 with three
  // crowns gives the last.
  const Crown& crown =
      streakCrownImages[std::min(std::size_t(std::max(index, 0)), streakCrownImages.size() - 1)];
  streakCrown->image = crown.back;
  streakCrownFront->image = crown.front;
  streakCrown->Box().SetAnchoredPosition({streakCrown->Box().AnchoredPosition().x, crown.yOffset});
}

}  // namespace Screens

/*
 * Fills the icon and the amount for one collectable at a given streak, and decides whether the
 * object shows.
 */
#include "screens/streak/AStreakAmountView.h"

#include "metagame/DataManager.h"
#include "metagame/collectables/Collectable.h"
#include "metagame/collectables/CollectablesManager.h"
#include "metagame/streak/WinningStreakController.h"

namespace Screens {

void AStreakAmountView::Show(const StreakQueries::Collectable& collectable, int streak) const {
  const int amount =
      Metagame::DataManager::Get()->WinningStreakController().GetAmountByStreak(streak, collectable);
  iconImage->image = collectable->Icon(0);
  amountText->SetText(std::to_string(amount));
  // Both must hold: an amount of 2 stays hidden while the collectable isn't taken.
  Object().SetActive(amount > 0 && Metagame::CollectablesManager::Get()->IsTaken(collectable));
}

}  // namespace Screens

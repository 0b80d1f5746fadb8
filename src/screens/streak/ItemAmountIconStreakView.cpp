#include "screens/streak/ItemAmountIconStreakView.h"

#include "metagame/DataManager.h"
#include "screens/streak/WinningStreakController.h"

namespace Screens {

void ItemAmountIconStreakView::Setup(const Engine::Record<Metagame::Collectable>& collectable) {
  const int amount =
      Metagame::DataManager::Get()->WinningStreakController().GetAmountByStreak(streakLevel, collectable);
  amountText->SetText(std::to_string(amount));
  Object().SetActive(amount > 0);
}

}  // namespace Screens

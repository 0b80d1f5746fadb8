/*
 * Passes the view, its label and its own streak step to the shared query.
 */
#include "screens/streak/ItemAmountIconStreakView.h"

#include "screens/streak/StreakQueries.h"

namespace Screens {

void ItemAmountIconStreakView::Setup(const Engine::Record<Metagame::Collectable>& collectable) {
  StreakQueries::ShowAmount(*this, *amountText, streakLevel, collectable);
}

}  // namespace Screens

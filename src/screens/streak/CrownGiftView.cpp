/*
 * Shows the first reward of a crown's gift as an icon and an amount, or hides itself when the gift
 * is empty.
 */
#include "screens/streak/CrownGiftView.h"

#include "metagame/inventory/InventoryManager.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "presentation/localization/LocalizationController.h"
#include "screens/streak/StreakQueries.h"

namespace Screens {

using Brisoka::Localization::Core::LocalizationController;

void CrownGiftView::Setup(int crown) const {
  const auto* rule = StreakQueries::TierRule();
  // Crowns count from 1 and tiers from 0: crown 1 asks for tier 0. Without a tier rule the gift is
  // empty.
  const Metagame::BaseReward gift = rule ? rule->GetGiftOfTier(crown - 1) : Metagame::BaseReward();
  Object().SetActive(!gift.RewardContents.empty());
  if (gift.RewardContents.empty()) return;
  const auto inventory = Metagame::InventoryManager::Current();
  iconImage->image = inventory->GetRewardIconFor(gift);
  // front() needs at least one entry, which the return above ensures.
  const auto& [id, amount] = gift.RewardContents.front();
  amountText->SetText(std::to_string(amount) +
                      (id->IsUnlimited ? LocalizationController::GetMinuteWordShortLocalization() : ""));
}

}  // namespace Screens

#include "screens/streak/CrownGiftView.h"

#include "metagame/inventory/InventoryManager.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "screens/streak/StreakQueries.h"

namespace Screens {

void CrownGiftView::Setup(int crown) const {
  const auto* rule = StreakQueries::TierRule();
  const Metagame::BaseReward gift = rule ? rule->GetGiftOfTier(crown - 1) : Metagame::BaseReward();
  Object().SetActive(!gift.RewardContents.empty());
  if (gift.RewardContents.empty()) return;
  const auto inventory = Metagame::InventoryManager::Current();
  iconImage->image = inventory->GetRewardIconFor(gift);
  amountText->SetText(inventory->GetAmountForRewardFormattedText(gift));
}

}  // namespace Screens

/*
 * Sets up one gift part in one of two ways: the standard view is put into `container` and the
 * custom branch is hidden, or the custom branch is shown and filled.
 */
#include "screens/welcomeback/WelcomeBackBonusRewardView.h"

#include "metagame/inventory/InventoryManager.h"
#include "metagame/welcomeback/WelcomeBackBonusConfiguration.h"
#include "screens/economy/RewardView.h"

namespace Screens {

void WelcomeBackBonusRewardView::Setup(const Metagame::WelcomeBackBonusReward& part) {
  customViewParent->SetActive(!part.useDefaultPrefab);
  if (part.useDefaultPrefab) {
    Screens::RewardView::Show(part.reward, *container);
    return;
  }
  const Metagame::InventoryManager& inventory = *Metagame::InventoryManager::Current();
  // Icon and text fall back on the inventory separately, so a part can pair its own text with the
  // usual icon.
  iconImage->image = part.customIcon ? part.customIcon : inventory.GetRewardIconFor(part.reward);
  amountText->text = part.customAmountText.empty() ? inventory.GetAmountForRewardFormattedText(part.reward)
                                                   : part.customAmountText;
}

}  // namespace Screens

#include "metagame/rewards/VipPromoRewardView.h"

namespace Metagame {

void VipPromoRewardView::SetupView(const BaseReward& reward) {
  daysFreeTmp->UpdateParameters({std::to_string(reward.RewardContents.at(0).RewardAmount)}, true);
  button->onClick.Clear();
  // LATER(store): a tap calls Vip's ForceShowVipPromoIfVipAvailable(_vipPromoOpenOrigin); unless VIP is
  // active, OnVipGranted.AddOnce(this, &VipPromoRewardView::SubscribeOnVipGranted)
}

void VipPromoRewardView::SubscribeOnVipGranted(const std::string& /*productId*/, bool /*restored*/) {
  button->onClick.Clear();
  daysFreeTmp->SetLocalizationKey("lwk_vip_active", "Active");
}

}  // namespace Metagame

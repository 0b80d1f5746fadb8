#include "screens/economy/VipPromoRewardView.h"

#include "store/vip/Vip.h"

namespace Screens {

void VipPromoRewardView::SetupView(const Metagame::BaseReward& reward) {
  daysFreeTmp->UpdateParameters({std::to_string(reward.RewardContents.at(0).RewardAmount)}, true);
  button->onClick.Clear();
  button->onClick.Add(
      this, [this] { Store::Vip::Instance()->ForceShowVipPromoIfVipAvailable(_vipPromoOpenOrigin); });
  const auto vip = Store::Vip::Instance();
  button->SetEnabled(!vip->IsActive());  // or it would stop a tap that is meant to go on
  if (!vip->IsActive()) vip->OnVipGranted.AddOnce(this, &VipPromoRewardView::SubscribeOnVipGranted);
}

void VipPromoRewardView::SubscribeOnVipGranted(const std::string& /*productId*/, bool /*restored*/) {
  button->onClick.Clear();
  button->SetEnabled(false);
  daysFreeTmp->SetLocalizationKey("lwk_vip_active", "Active");
}

}  // namespace Screens

/*
 * Replaces the plain amount with a localized text of free days and a button that opens the VIP
 * promotion. Once VIP is granted, the button goes dead and the text changes.
 */
#pragma once

#include "engine/ui/Button.h"
#include "presentation/localization/ALocalizedTextBase.h"
#include "screens/economy/RewardView.h"

namespace Screens {

// A reward that offers free days of the VIP subscription.
class VipPromoRewardView final : public RewardView {
 public:
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Brisoka::Localization::Components::ALocalizedTextBase> daysFreeTmp;

  void SetupView(const Metagame::BaseReward& reward) override;
  void SetVipPromoOpenOrigin(std::string origin) { _vipPromoOpenOrigin = std::move(origin); }
  void SubscribeOnVipGranted(const std::string& productId, bool restored);

 private:
  // Read at the tap, not at setup, so a later SetVipPromoOpenOrigin still counts.
  std::string _vipPromoOpenOrigin = "vip_promo_reward_view";
};

}  // namespace Screens

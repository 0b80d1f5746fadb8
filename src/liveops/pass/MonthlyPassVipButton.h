/*
 * Shows one of two objects by the current VIP state, and opens the VIP popup with the pass as its
 * origin.
 */
#pragma once

#include "ads/VipHelper.h"
#include "engine/ui/Button.h"
#include "store/vip/Vip.h"

namespace LiveOps {

// Offers VIP, or says that the player has it.
class MonthlyPassVipButton final : public Engine::Component {
 public:
  static constexpr const char* VipOpenOriginAnalytics = "monthly_pass";

  Engine::Ref<Engine::Button> activateVipButton;
  Engine::Ref<Engine::SceneObject> vipIsActivePlate;

  // Reads the state once, so a later change shows after the next call.
  void Setup() {
    const bool isVip = Ads::VipHelper::IsVipActive();
    activateVipButton->onClick.AddOnce(this, &MonthlyPassVipButton::Offer);
    activateVipButton->Object().SetActive(!isVip);
    vipIsActivePlate->SetActive(isVip);
  }

 private:
  void Offer() { Store::Vip::Instance()->TryShowFullVipPopup(VipOpenOriginAnalytics, true); }
};

}  // namespace LiveOps

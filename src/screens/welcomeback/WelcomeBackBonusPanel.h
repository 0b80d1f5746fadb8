#pragma once

#include "engine/ui/Button.h"
#include "metagame/welcomeback/WelcomeBackBonusConfiguration.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/shared/IPopup.h"

namespace Screens {

// Shows the gift, which the player has by then, and lets it fly. It is made for one showing.
class WelcomeBackBonusPanel final : public LoomwickCommon::Panels::PanelWithBackground,
                                    public Presentation::IPopup {
 public:
  Engine::ObjectTemplate rewardTemplate;  // carries a WelcomeBackBonusRewardView
  Engine::Ref<Engine::SceneObject> rewardsParent;
  Engine::Ref<Engine::Button> closeButton, claimButton;

  void OnCreate() override;
  void Show() override;
  void OnClaimRewards();
  void OnBackButtonPressed() override { OnClaimRewards(); }

 private:
  void OnHidden();

  Metagame::Rewards _rewards;
  bool _claimed = false;
};

}  // namespace Screens

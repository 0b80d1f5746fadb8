#pragma once

#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/shared/IPopup.h"
#include "screens/welcomeback/WelcomeBackBonusConfiguration.h"

namespace Screens {

// Shows the gift and gives it, however the player leaves. It is made for one showing.
class WelcomeBackBonusPanel final : public LoomwickCommon::Panels::PanelWithBackground,
                                    public Presentation::IPopup {
 public:
  using Closed = Engine::Callback<const Metagame::Rewards&>;

  Engine::ObjectTemplate rewardTemplate;  // carries a WelcomeBackBonusRewardView
  Engine::Ref<Engine::SceneObject> rewardsParent;
  Engine::Ref<Engine::Button> closeButton, claimButton;

  void Setup(const std::vector<WelcomeBackBonusReward>& rewards, Engine::Callback<> onShowAction,
             Closed onClosePopup);
  void Show() override { ShowPanel(-1, true, _onShowAction); }
  void OnClaimRewards();
  void OnBackButtonPressed() override { OnClaimRewards(); }

 private:
  void OnHidden();

  Engine::Callback<> _onShowAction;
  Closed _onClosePopup;
  Metagame::Rewards _rewards;
  bool _claimed = false;
};

}  // namespace Screens

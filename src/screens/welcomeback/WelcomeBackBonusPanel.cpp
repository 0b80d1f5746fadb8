#include "screens/welcomeback/WelcomeBackBonusPanel.h"

#include "metagame/inventory/InventoryManager.h"
#include "screens/welcomeback/WelcomeBackBonusRewardView.h"

namespace Screens {

void WelcomeBackBonusPanel::Setup(const std::vector<WelcomeBackBonusReward>& rewards,
                                  Engine::Callback<> onShowAction, Closed onClosePopup) {
  _onShowAction = std::move(onShowAction);
  _onClosePopup = std::move(onClosePopup);
  closeButton->onClick.AddOnce(this, &WelcomeBackBonusPanel::OnClaimRewards);
  claimButton->onClick.AddOnce(this, &WelcomeBackBonusPanel::OnClaimRewards);
  for (const WelcomeBackBonusReward& part : rewards) {
    Engine::Instantiate<WelcomeBackBonusRewardView>(rewardTemplate, rewardsParent).Setup(part);
    _rewards.push_back(part.reward);
  }
}

void WelcomeBackBonusPanel::OnClaimRewards() {
  if (std::exchange(_claimed, true)) return;
  for (const Metagame::BaseReward& reward : _rewards)
    Metagame::InventoryManager::Current()->Grant(reward);
  HidePanel({this, &WelcomeBackBonusPanel::OnHidden});
}

void WelcomeBackBonusPanel::OnHidden() {
  _onClosePopup(_rewards);
  Engine::Destroy(&Object());
}

}  // namespace Screens

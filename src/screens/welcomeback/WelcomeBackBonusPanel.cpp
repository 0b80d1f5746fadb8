/*
 * Fills the panel with the parts of the gift and passes their rewards on when the player leaves.
 * OnCreate shows and collects the rewards, OnClaimRewards starts the hiding, and OnHidden, called
 * at its end, reports them and destroys the panel.
 */
#include "screens/welcomeback/WelcomeBackBonusPanel.h"

#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/popups/PopupManager.h"
#include "metagame/welcomeback/WelcomeBackBonusController.h"
#include "screens/welcomeback/WelcomeBackBonusRewardView.h"

namespace Screens {

using Metagame::PopupManager;

void WelcomeBackBonusPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  closeButton->onClick.AddOnce(this, &WelcomeBackBonusPanel::OnClaimRewards);
  claimButton->onClick.AddOnce(this, &WelcomeBackBonusPanel::OnClaimRewards);
  const auto& gift = Metagame::GameConfiguration::Get().WelcomeBackBonusConfig;
  for (const Metagame::WelcomeBackBonusReward& part : gift->welcomeBackBonusRewards) {
    Engine::Instantiate<WelcomeBackBonusRewardView>(rewardTemplate, rewardsParent).Setup(part);
    _rewards.push_back(part.reward);
  }
}

void WelcomeBackBonusPanel::Show() {
  ShowPanel(-1, true);
  // Without player data the panel still shows, but the controller is not told.
  if (const auto data = Metagame::DataManager::Get())
    data->WelcomeBackBonusController().OnPopupShown(data->GlobalLevelIndex());
}

void WelcomeBackBonusPanel::OnClaimRewards() {
  // Both buttons and the back button lead here; only the first call passes, so the rewards are
  // handed over once.
  if (std::exchange(_claimed, true)) return;
  HidePanel({this, &WelcomeBackBonusPanel::OnHidden});
}

void WelcomeBackBonusPanel::OnHidden() {
  // This comes before Destroy, since the list belongs to this object.
  PopupManager::Instance().OnPopupClosed(_rewards);
  Engine::Destroy(&Object());
}

}  // namespace Screens

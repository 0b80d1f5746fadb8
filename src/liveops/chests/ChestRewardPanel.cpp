/*
 * Leads the player through one chest, with the claim button changing its meaning at each step.
 * ShowChest fills the panel and locks the button, the animator's events unlock it through
 * AwaitTap, and the second tap clears the rewards and runs the claim callback.
 */
#include "liveops/chests/ChestRewardPanel.h"

#include <utility>

#include "liveops/common/NoneRewards.h"
#include "presentation/common/TransformExtensions.h"
#include "screens/economy/RewardView.h"

namespace LiveOps {

void ChestRewardPanel::ShowChest(Engine::Image sprite, Metagame::Rewards rewards,
                                 Engine::Callback<> onClaim) {
  chestImage->image = std::move(sprite);
  _onClaimRewards = std::move(onClaim);
  RemoveNoneRewardsFromChest(rewards);
  for (const Metagame::BaseReward& reward : rewards)
    Engine::Instantiate<Screens::RewardView>(rewardViewPrefab, rewardViewsParent).SetupView(reward);
  claimButton->interactable = false;
  animator->SetTrigger(ShowChestTrigger);
}

void ChestRewardPanel::AwaitTap(void (ChestRewardPanel::*step)()) {
  claimButton->interactable = true;
  // Without this the step of the previous tap would stay subscribed and run along with the new
  // one.
  claimButton->onClick.Clear();
  claimButton->onClick.Add(this, step);
}

void ChestRewardPanel::OpenChest() {
  claimButton->interactable = false;
  // Set before the trigger, because the animator leaves its opening state for the hidden one as
  // soon as this is false.
  animator->SetBool(RewardsIdle, true);
  animator->SetTrigger(OpenChestTrigger);
}

void ChestRewardPanel::HideRewardsPanel() {
  claimButton->interactable = false;
  claimButton->onClick.Clear();
  animator->SetBool(RewardsIdle, false);
  LoomwickCommon::Extensions::TransformExtensions::DestroyChildren(*rewardViewsParent);
  Claim();
}

void ChestRewardPanel::Claim() {
  // The member is emptied before the call, so quitting after a claim does not run the callback a
  // second time.
  std::exchange(_onClaimRewards, {})();
}

}  // namespace LiveOps

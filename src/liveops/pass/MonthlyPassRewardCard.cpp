/*
 * Draws one reward card and turns a press on its claim button into a claim. Initialise stores the
 * reward and builds its view, then Show applies a state; IsClaimable reads both. A press waits for
 * the button's animation before Claim marks the card collected and calls onClaim, whose listener
 * may take the view away, so an item gets a new view afterwards.
 */
#include "liveops/pass/MonthlyPassRewardCard.h"

#include "metagame/inventory/ConstantsLWK.h"
#include "screens/economy/ChestRewardView.h"
#include "screens/economy/RewardView.h"

namespace LiveOps {

using Screens::RewardView;

void MonthlyPassRewardCard::Initialise(const MonthlyPassReward& reward) {
  _reward = reward;
  // Without rewardParent or a reward _view stays null, and the methods below test for that.
  if (rewardParent && !reward.IsEmpty()) MakeView();
  claimButton->onClick.Add(this, &MonthlyPassRewardCard::OnClaimPressed);
}

void MonthlyPassRewardCard::MakeView() {
  if (!_reward.isChest) {
    RewardView& view = RewardView::Show(_reward.reward, rewardParent->Object());
    view.itemAmount->outline = 3;  // the poses enlarge it
    view.itemAmount->shadow = 2;
    _view = &view;
    return UpdateAmount();
  }
  auto& chest = Engine::Instantiate<Screens::ChestRewardView>(chestRewardViewPrefab, &rewardParent->Object());
  chest.RectTransform()->Put(Engine::Place::Fill(-12, 0, -12, -20));
  chest.UpdateChestImage(_reward.chestSprite);
  _view = &chest;
}

void MonthlyPassRewardCard::UpdateAmount() {
  auto* view = dynamic_cast<RewardView*>(_view.Get());
  // Chests and empty cards have no amount to write.
  if (!view) return;
  view->SetupAmount(_reward.reward);
  const auto& item = _reward.reward.RewardContents.at(0).ItemIdToReward;
  if (item->ItemId != Metagame::ConstantsLWK::DOUBLE_WEEKLY_TOKENS_KEY) view->SetTextFontSize(AmountFontSize);
}

void MonthlyPassRewardCard::Show(State state) {
  _state = state;
  backgroundImage->image = state.reached ? activeSprite : inactiveSprite;
  for (const auto& star : stars)
    star->color = state.reached ? starActiveColor : starInactiveColor;
  claimButton->interactable = true;
  claimButton->Object().SetActive(IsClaimable());
  claimedImage->SetActive(state.collected);
  if (lockImage) lockImage->SetActive(state.locked && !state.collected && !_reward.IsEmpty());
  if (!rewardParent) return;
  // The reward itself takes taps only while it can't be claimed yet: not reached, or locked.
  rewardButton->interactable = (!state.reached || state.locked) && !_reward.IsEmpty();
  PoseView();
}

void MonthlyPassRewardCard::PoseView() {
  auto* view = dynamic_cast<RewardView*>(_view.Get());
  if (!view) return rewardParent->SetAnchoredPosition({IsClaimable() ? iconX : 0, 0});
  const AmountPose& pose = IsClaimable() ? amountBelow : amountBeside;
  rewardParent->SetAnchoredPosition({iconX, pose.iconY});
  view->itemAmount->Box().Put(pose.place);
  view->itemAmount->Object().SetLocalScale(pose.scale);
}

void MonthlyPassRewardCard::OnClaimPressed() {
  // Off until the next Show, so that a second press can't ask for another claim while the button
  // animates.
  claimButton->interactable = false;
  claimButtonAnimation->OnAnimationEnd.AddOnce(this, &MonthlyPassRewardCard::Claim);
}

void MonthlyPassRewardCard::Claim() {
  claimButtonAnimation->OnAnimationEnd.Remove(this, &MonthlyPassRewardCard::Claim);
  if (!IsClaimable()) return;  // the month has turned under the finger
  // Drawn as collected before the callback, so IsClaimable is already false while onClaim runs.
  Show({.reached = true, .collected = true});
  onClaim();
  if (!_view || _reward.isChest) return;
  MakeView();  // the claimed one is on its way
  PoseView();
}

}  // namespace LiveOps

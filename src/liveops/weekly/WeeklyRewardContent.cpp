/*
 * Fills one rung of the ladder for its number and the current tier, and clears it for reuse. Setup
 * puts a pooled reward view in the slot, copies its amount to the rung's own label and picks one
 * of three states; ReleaseResources undoes the change to the view before returning it.
 */
#include "liveops/weekly/WeeklyRewardContent.h"

#include "liveops/weekly/WeeklySlots.h"

namespace LiveOps {

void WeeklyRewardContent::Setup(int number, const WeeklyChallengeReward& reward, int rewardsCount,
                                int currentRewardTier) {
  // Must come first: ShowReward would also return the former view, but with its amount label still
  // switched off.
  ReleaseResources();
  // With currentRewardTier 2, rung 1's upper and rung 2's lower half are LineBehind, rung 2's
  // upper and rung 3's lower half LineAhead, so halves that meet share a colour.
  lineBottom->color = number <= currentRewardTier ? LineBehind : LineAhead;
  lineTop->color = number < currentRewardTier ? LineBehind : LineAhead;
  lineTop->Object().SetActive(number != rewardsCount);
  lineBottom->Object().SetActive(number != 1);
  numberText->text = std::to_string(number);

  // The amount stands large beside the icon, in place of the view's own.
  Engine::Label& amount = *WeeklySlots::ShowReward(*rewardParent, reward).itemAmount;
  amountText->text = amount.text;
  amount.SetEnabled(false);
  SetState(StateOf(number - 1, currentRewardTier));
}

WeeklyRewardContent::RewardState WeeklyRewardContent::StateOf(int tier, int currentRewardTier) {
  if (tier == currentRewardTier) return RewardState::Highlight;
  return tier < currentRewardTier ? RewardState::Claimed : RewardState::Inactive;
}

void WeeklyRewardContent::SetState(RewardState state) {
  for (std::size_t index = 0; index < backgrounds.size(); ++index) {
    const bool shown = index == static_cast<std::size_t>(state);
    backgrounds[index]->SetActive(shown);
    numberBackgrounds[index]->SetActive(shown);
  }
  rewardParentCanvasGroup->alpha = state == RewardState::Inactive ? 0.6f : 1;
}

void WeeklyRewardContent::ReleaseResources() {
  // Switched on again before the release, while RewardIn can still find the view in this slot.
  if (const auto* view = WeeklySlots::RewardIn(*rewardParent)) view->itemAmount->SetEnabled(true);
  WeeklySlots::Release(*rewardParent);
}

}  // namespace LiveOps

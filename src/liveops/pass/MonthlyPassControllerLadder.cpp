/*
 * Turns the stars of won levels into tiers and tiers into claimed rewards. A win goes through
 * OnLevelWon to CollectStars, which carries the surplus from tier to tier, and then marks the
 * views to animate. Claims set their collected flag first, then grant the reward, refresh the
 * buttons and complete the pass when nothing is left. The debug methods use the same CollectStars
 * path.
 */
#include <algorithm>

#include "ads/VipHelper.h"
#include "liveops/pass/MonthlyPassController.h"
#include "liveops/pass/MonthlyPassHomeButton.h"
#include "liveops/pass/MonthlyPassViewMain.h"
#include "metagame/DataManager.h"

namespace LiveOps {

// Only the last tier stays in progress when it is full.
int MonthlyPassController::GetLastTierReached() const {
  const int tier = GetInProgressTier();
  // On a ladder of 10, being in tier 4 means 3 is the last one reached. In tier 9 the answer is 8
  // until its cost is met, then 9.
  return tier == GetLastTierIndex() && GetInProgressTierStars() >= GetCurrentTierCost() ? tier : tier - 1;
}

float MonthlyPassController::GetFillAmount() const {
  const int stars = GetInProgressTierStars(), cost = GetCurrentTierCost();
  // A cost of zero gives a full bar instead of a division by zero.
  return stars < cost ? static_cast<float>(stars) / static_cast<float>(cost) : 1;
}

bool MonthlyPassController::IsUnclaimed(int tierIndex, bool isVip) const {
  // Throws std::out_of_range for an index outside the ladder.
  const MonthlyPassTier& tier = GetCastProperties().tiers.at(tierIndex);
  const MonthlyPassTierData data = GetTierData(tierIndex);
  return isVip ? !data.vipCollected && !tier.vipReward.IsEmpty()
               : !data.baseCollected && !tier.normalReward.IsEmpty();
}

int MonthlyPassController::GetNoOfUnclaimedRewards() const {
  const bool isVip = Ads::VipHelper::IsVipActive();
  int unclaimed = 0;
  // VIP rewards count only while VIP is active, so the number can change without any claim.
  for (int tier = 0; tier <= GetLastTierReached(); ++tier)
    unclaimed += IsUnclaimed(tier, false) + (isVip && IsUnclaimed(tier, true));
  return unclaimed;
}

bool MonthlyPassController::AllRewardsCollected() const {
  for (int tier = 0; tier <= GetLastTierIndex(); ++tier) {
    // VIP rewards are required whatever the player's status, so claiming all the normal ones alone
    // does not complete a pass that has VIP rewards.
    if (IsUnclaimed(tier, false) || IsUnclaimed(tier, true)) return false;
  }
  return Data().bonusPrizeData.collected;
}

void MonthlyPassController::OnLevelWon(int stars) {
  if (!IsActive() || IsLadderFull()) return;
  CollectStars(stars);
  MainView().SetWillAnimate(true);
  SetWillAnimateResultsButton(stars);
}

void MonthlyPassController::CollectStars(int stars) {
  // Kept in a local because IncreaseTier sets the stored stars to zero. With costs 5 and 10 for
  // tiers 1 and 2, holding 3 in tier 1 and winning 14 gives 17, then 12, then 2 in tier 3.
  int held = GetInProgressTierStars() + stars;
  while (held >= GetCurrentTierCost() && GetInProgressTier() < GetLastTierIndex()) {
    // The cost has to be taken off before the tier moves, as GetCurrentTierCost follows the tier
    // in progress.
    held -= GetCurrentTierCost();
    Data().IncreaseTier();
  }
  Data().totalStars += stars;
  // Only the last tier can still hold more than its cost here; the surplus stays in totalStars
  // alone.
  Data().SetInProgressStars(std::min(held, GetCurrentTierCost()));
}

void MonthlyPassController::SetWillAnimateResultsButton(int collectedStars) {
  // Marked before the refresh, since a button that is about to animate must keep showing its old
  // tier and fill.
  if (auto* button = ButtonAfterWin<MonthlyPassHomeButton>())
    button->SetWillAnimateAndStarsAmount(collectedStars);
  UpdateButtonsView();
}

void MonthlyPassController::ClaimReward(int tierIndex, const Metagame::BaseReward& reward, bool isVip) {
  Data().CollectTier(tierIndex, isVip);
  UpdateInventoryAndButtonsView(reward);
}

void MonthlyPassController::ClaimBonusReward(const Metagame::BaseReward& reward) {
  Data().CollectBonusPrize();
  UpdateInventoryAndButtonsView(reward);
}

void MonthlyPassController::UpdateInventoryAndButtonsView(const Metagame::BaseReward& reward) {
  Metagame::DataManager::Get()->UpdateUserInventoryFromReward(reward, false);
  UpdateButtonsView();
  // Relies on the callers having set the collected flag already; otherwise the last claim would
  // not complete the pass.
  if (AllRewardsCollected()) OnComplete();
}

void MonthlyPassController::UpdateButtonsView() {
  for (auto* button : Buttons<MonthlyPassHomeButton>())
    button->UpdateView();
}

void MonthlyPassController::DebugAddStars(int stars, bool animate) {
  constexpr int MoreThanAnyLadder = 100'000;
  if (Data().isCompleted) return;
  // Stars can be taken back only within the current tier: with 3 held, -8 becomes -3 and the tier
  // stays.
  CollectStars(std::clamp(stars, -GetInProgressTierStars(), MoreThanAnyLadder));
  MainView().SetWillAnimate(animate);
  MainView().UpdateView();
  UpdateButtonsView();
}

void MonthlyPassController::DebugCompleteAllTiers() {
  // Starts below zero to discount what is held. With 3 of 5 in tier 1 and a last tier 2 costing
  // 10, the sum is -3 + 5 + 10 = 12, just enough to fill the ladder.
  int stars = -GetInProgressTierStars();
  for (int tier = GetInProgressTier(); tier <= GetLastTierIndex(); ++tier)
    stars += GetCastProperties().GetTierCost(tier);
  DebugAddStars(stars, false);
}

}  // namespace LiveOps

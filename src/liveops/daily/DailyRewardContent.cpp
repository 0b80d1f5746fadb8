/*
 * Draws one day of the calendar and reports a tap on it. Setup hands over to the base, which calls
 * SetState and then SetRewards, and adds the title afterwards. The button can be tapped only in
 * the Highlight state, and a tap passes on the current ticks as the moment of the claim.
 */
#include "liveops/daily/DailyRewardContent.h"

#include "engine/motion/Moves.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

void DailyRewardContent::OnCreate() {
  claimButton->onClick.Add(this, [this] { ClaimAction(Metagame::AppTime::Get().CurrentDateTicks()); });
}

void DailyRewardContent::Setup(int dayNumber, const Metagame::Rewards& rewards, DailyRewardState state) {
  ADailyReward::Setup(dayNumber, rewards, state);
  title->SetLocalizationKey(DayKey, "DAY {0}", {std::to_string(dayNumber)});
}

void DailyRewardContent::SetState(DailyRewardState state) {
  const bool claimed = state == DailyRewardState::Claimed, today = state == DailyRewardState::Highlight;
  // The button still holds the previous state here, so the stamp plays only for a cell that could
  // be tapped until now. This must stay ahead of the assignment to interactable below.
  if (claimed && claimButton->interactable)  // the tick stamps in
    Engine::Scale(*claimedMarker, 1, 0.25f)
        .From(Engine::Vector3{2.6f, 2.6f, 1})
        .Ease(Engine::Ease::OutBack)
        .Unscaled();
  claimedMarker->SetActive(claimed);
  unclaimedMarker->SetActive(!claimed);
  claimButton->interactable = today;
  breath->SetEnabled(today);
  background->image = claimed ? claimedBackground : today ? highlightBackground : inactiveBackground;
  if (lastRewardMessage) ShowMessage(state);
}

void DailyRewardContent::ShowMessage(DailyRewardState state) {
  const bool today = state == DailyRewardState::Highlight;
  lastRewardMessage->SetLocalizationKey(today ? ClaimLastGiftKey : CollectAllKey);
  // Hidden for Claimed and Searching.
  lastRewardMessage->Object().SetActive(today || state == DailyRewardState::Inactive);
}

void DailyRewardContent::SetRewards(const Metagame::Rewards& rewards) {
  const auto inventory = Metagame::InventoryManager::Current();
  for (std::size_t i = 0; i < std::min(itemsImages.size(), itemsAmounts.size()); ++i) {
    // The whole slot is switched, so that with three slots and two rewards the third vanishes, and
    // rewards is never read past its end.
    itemsImages[i]->Object().Parent()->SetActive(i < rewards.size());
    if (i >= rewards.size()) continue;
    itemsImages[i]->image = inventory->GetRewardIconFor(rewards[i]);
    itemsAmounts[i]->text = inventory->GetAmountForRewardFormattedText(rewards[i]);
  }
}

}  // namespace LiveOps

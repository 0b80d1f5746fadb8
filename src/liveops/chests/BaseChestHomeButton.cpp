/*
 * Shows how full a chest is and gives out its rewards once it is full. Initialize binds the chest
 * that the other methods read. An update either settles the display at once or leaves WillAnimate
 * set, and FillBarIfPending later runs the bar for it.
 */
#include "liveops/chests/BaseChestHomeButton.h"

#include <algorithm>

#include "engine/values/Format.h"
#include "liveops/chests/ChestChallengePanel.h"
#include "liveops/common/NoneRewards.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "presentation/audio/LwkAudioManager.h"
#include "screens/LoomwickView.h"

namespace LiveOps {

void BaseChestHomeButton::Initialize(Metagame::IChestDataManager& challengeDataManager) {
  ChestChallengeDataManager = &challengeDataManager;
  openChestButton->onClick.AddOnce(this, &BaseChestHomeButton::OnButtonClick);
  UpdateChestValues(true);
}

void BaseChestHomeButton::UpdateChestValues(bool instant) {
  WillAnimate = !instant;
  // The old amount, bar and colour stay in view, so that FillBar has something to start from.
  if (WillAnimate) return;
  CurrentAmount = CurrentValue();
  progressBar->FillAmount(ChestChallengeDataManager->Fill());
  ShowAmount();
  ShowColor();
}

void BaseChestHomeButton::ShowAmount() {
  // Caps what is shown: 12 collected of 10 reads as 10 of 10.
  collectedRequiredAmountTMP->text = Engine::Text::Format(
      ChestChallengePanel::CollectedAmountFormat, std::min(CurrentAmount, RequiredValue()), RequiredValue());
}

void BaseChestHomeButton::ShowColor() {
  progressBar->SetProgressBarColor(ChestChallengeDataManager->IsFull() ? completedProgressColor
                                                                       : inProgressColor);
}

Engine::Tween BaseChestHomeButton::FillBar() {
  // Cleared before the bar runs, so a second FillBarIfPending doesn't start it again.
  WillAnimate = false;
  CurrentAmount = CurrentValue();
  const float seconds = timings.fillProgressBarDuration;
  // With a duration of 1 second the text changes at 0.5, and the colour only after the bar has
  // arrived.
  return progressBar->FillAmountAnimationSequence(ChestChallengeDataManager->Fill(), seconds)
      .InsertCallback(seconds / 2, this, &BaseChestHomeButton::ShowAmount)
      .AppendCallback(this, &BaseChestHomeButton::ShowColor);
}

Engine::Task<void> BaseChestHomeButton::FillBarIfPending() {
  if (WillAnimate) co_await FillBar().Ended();
}

Engine::Task<void> BaseChestHomeButton::AutoAnimateReward() {
  // Settles the button and drops a pending fill, even if the chest isn't full.
  UpdateChestValues(true);
  Metagame::IChestDataManager& chest = *ChestChallengeDataManager;
  if (!chest.IsFull()) co_return;
  Metagame::Rewards rewards = chest.DrawRewards();
  chest.OnOpenChest();
  // The inventory gets the rewards before the animation is awaited, so receiving them doesn't
  // depend on its end.
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(rewards, false);
  // Only after the inventory update, so this changes just what the animation shows.
  RemoveNoneRewardsFromChest(rewards);
  co_await Screens::LoomwickView::Get()->ShowChestAnimation(chest.Origin(), rewards, true, chestIcon);
}

void BaseChestHomeButton::OnButtonClick() {
  Presentation::LwkAudioManager::Get()->PopupOpenButtonPressed();
  Metagame::LoomwickEventsManager::Get()->OpenChestsPanel(chestEventKey, ChestChallengeDataManager.Get(),
                                                          this);
}

}  // namespace LiveOps

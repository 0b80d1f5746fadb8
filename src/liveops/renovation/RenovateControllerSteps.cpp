/*
 * Takes tokens from the level to the steps, and claimed steps to rewards and the next tier. A
 * level's tokens are handed out with icon variations, and each one obtained is credited through
 * the same numbering. A claim changes the data at once, while the show follows when the view calls
 * OnStepAnimationCompleted. The two halves meet in _tierIncreased, which the claim sets and
 * Animate takes back. The testers' methods at the end go through the same paths.
 */
#include "framework/Debug.h"
#include "liveops/renovation/RenovateController.h"
#include "liveops/renovation/RenovateHeader.h"
#include "liveops/renovation/RenovateHomeButton.h"
#include "liveops/renovation/RenovateViewMain.h"
#include "liveops/renovation/RenovateViews.h"
#include "metagame/collectables/Collectable.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/collectables/CollectablesManager.h"
#include "screens/LoomwickView.h"

namespace LiveOps {

using Metagame::CollectablesManager;

// --- tokens ---

Engine::Record<Metagame::Collectable> RenovateController::GetCollectable() {
  return CollectablesManager::CollectablesDatabase().renovateCollectable;
}

std::vector<Metagame::CollectableGameplayData> RenovateController::GetCollectablesGameplayData() {
  // Cleared before the early return, so that a level without tokens does not keep the last level's
  // steps.
  _stepOfIconVariation.clear();
  if (!LevelsCarryTokens()) return {};

  std::vector<Metagame::CollectableGameplayData> tokens;
  std::vector<Engine::Image> icons;
  for (const auto& [step, amount] :
       GetCastProperties().GetCollectablesOfLevel(Data().tierSave.tierNumber, Data())) {
    if (step == RenovateProperties::OpeningStep) break;
    // The variation's index, the icon and the step must stay in the same order. If steps 11 and 13
    // carry tokens, they get variations 0 and 1, and a token of variation 1 is later credited to
    // step 13.
    tokens.push_back({.Collectable = GetCollectable(),
                      .AmountToInstantiate = amount,
                      .IconVariationIndex = static_cast<int>(icons.size())});
    icons.push_back(Content().GetSprite(step));
    _stepOfIconVariation.push_back(step);
  }
  GetCollectable()->SetGroupIcon(Content().eventConfiguration.uiGroupIcon);
  GetCollectable()->SetIconVariations(std::move(icons));
  return tokens;
}

void RenovateController::NotifyCollectableObtained(int amount, int iconVariationIndex) {
  if (iconVariationIndex < 0 || iconVariationIndex >= std::ssize(_stepOfIconVariation)) return;
  const int step = _stepOfIconVariation[static_cast<std::size_t>(iconVariationIndex)];
  Data().IncreaseStepAmount(step, amount);
  // The one that lets the tokens fly looks for a full step when they have landed.
  for (auto* button : Buttons<RenovateHomeButton>()) {
    // The button shown after the win gets the step and amount for its animation; the others have
    // nothing to wait for and check at once.
    button == ButtonAfterWin<RenovateHomeButton>() ? button->SetWillAnimateAndCollectablesAmount(step, amount)
                                                   : button->CheckForAttentionIcon();
  }
}

// --- claims ---

std::vector<RenovateTierStepSaveData> RenovateController::StepsOfTier() {
  std::vector<RenovateTierStepSaveData> steps;
  for (const auto& step : GetCastProperties().GetTierOptionsBasedOnIndex(Data().tierSave.tierNumber).Steps) {
    if (step.ItemType == RenovateProperties::OpeningStep) break;
    // Copies, so a caller may claim steps while it walks the list, although a claim can add
    // records to the saved one.
    steps.push_back(Data().GetStepData(step.ItemType));
  }
  return steps;
}

void RenovateController::AddNewStepDataToTierData() {
  // Called for its side effect: a missing record is made, and one that exists keeps its amount.
  // Unlike StepsOfTier, this includes the opening step.
  for (const auto& step : GetCastProperties().GetTierOptionsBasedOnIndex(Data().tierSave.tierNumber).Steps)
    Data().GetStepData(step.ItemType);
}

void RenovateController::ClaimStep(int stepId) {
  if (!Data().GetStepData(stepId).IsClaimable()) return;
  // Before the claim itself, which may complete the event: Result() then already counts this step.
  ReportClaim(stepId);
  OnStepClaimed(stepId);
  RefreshAttentionIcon();
}

// A tier whose steps are all full has its reward, whether they were tapped or not.
void RenovateController::PayWhatIsOwed() {
  // Kept from before the claims, because the last of them raises the tier and the reward belongs
  // to the old one.
  const int tier = Data().tierSave.tierNumber;
  const std::vector<RenovateTierStepSaveData> steps = StepsOfTier();
  // An empty list passes as well, but then nothing is claimed, the tier stays and no reward is
  // cached.
  if (!std::ranges::all_of(steps, &RenovateTierStepSaveData::IsFull)) return;
  for (const RenovateTierStepSaveData& step : steps)
    ClaimStep(step.stepType);
  if (Data().tierSave.tierNumber > tier && GetCastProperties().willHaveRewards)
    CacheReceivedRewards(GetCastProperties().GetRewardsBaseOnTierIndex(tier));
}

void RenovateController::OnStepClaimed(int stepId) {
  Data().SetStepAsClaimed(stepId);
  // The buttons stay away until the show that follows the claim brings them back.
  mainView->ToggleBottomButtons(false);
  if (!Data().tierSave.AreAllTierStepsComplete()) return;

  const RenovateProperties& properties = GetCastProperties();
  // Looked up before IncreaseTier, while the number is still that of the finished tier. The reward
  // runs on detached, so the claim does not wait for it.
  const auto reward = properties.GetRewardObjectBasedOnTierIndex(Data().tierSave.tierNumber);
  if (properties.willHaveRewards && reward) reward->OnReward().Detach();
  IncreaseTier();
  // With a highest tier of 6, finishing it makes the number 7, and the event is complete.
  if (Data().tierSave.tierNumber > properties.GetMaximumTierID()) OnComplete();
}

void RenovateController::IncreaseTier() {
  Data().IncreaseTier();
  AddNewStepDataToTierData();
  // Amounts from before the latest tokens belong to the old tier's show and would otherwise linger
  // into the new one.
  Data().SyncTierDataWithPrevStepAmount();
  _tierIncreased = true;
}

// --- their show ---

void RenovateController::SetupOpenRenovationEventView() {
  _tierIncreased = false;  // a show that was cut short is not made up for
  AddNewStepDataToTierData();
  mainView->SetupRenovateView(true);
  if (Data().tierSave.tierNumber == 0) mainView->ToggleBottomButtons(false);
}

void RenovateController::SetupEventViewButtons() {
  mainView->SetupRenovateView(false);
}

void RenovateController::Animate() {
  // Taken and cleared in one go, so a finished tier is shown once. The claim has already raised
  // the tier, hence the minus one below: after tier 3 the data says 4, and the chest is that of 3.
  const bool tierIsDone = std::exchange(_tierIncreased, false);
  const int previousTier = Data().tierSave.tierNumber - 1;
  header->UpdateStill(Data().tierSave, true, {this, [this, tierIsDone, previousTier] {
                                                tierIsDone ? ShowRewardAndIncreaseTier(previousTier)
                                                           : mainView->ToggleBottomButtons(true);
                                              }});
}

void RenovateController::ShowRewardAndIncreaseTier(int tier) {
  const Metagame::Rewards rewards = GetCastProperties().GetRewardsBaseOnTierIndex(tier);
  // Tier 0 has no chest: when it is done, the buttons return and the info view opens instead.
  if (tier > 0 && GetCastProperties().willHaveRewards && !rewards.empty()) {
    StartRoutine(ShowVisualReward(rewards, RenovateProperties::GetChestViewBasedOnTierIndex(tier)));
    return;
  }
  mainView->ToggleBottomButtons(true);
  if (tier == 0) ShowInfoView(true);
  SetupEventViewButtons();
}

// The buttons come back whatever happens to the chest: there is no other way out.
Engine::Routine RenovateController::ShowVisualReward(Metagame::Rewards receivedRewards,
                                                     Metagame::AnimationOrigin chestView) {
  try {
    // If the animation throws, the assignment does not happen, and the rewards passed in are the
    // ones cached below.
    receivedRewards =
        co_await Screens::LoomwickView::Get()->ShowChestAnimation(chestView, receivedRewards, false);
  } catch (const std::exception& error) {
    Quillon::Debug::LogException(error);
  }
  mainView->ToggleBottomButtons(true);
  CacheReceivedRewards(receivedRewards);
  SetupEventViewButtons();
}

// --- for testers ---

void RenovateController::AddFive() {
  Data().AddFive();
  ResetRenovateView();
}

void RenovateController::CompleteAllSteps() {
  Data().CompleteSteps();
  ResetRenovateView();
}

void RenovateController::ResetRenovateView() {
  Data().SyncTierDataWithPrevStepAmount();
  SetupEventViewButtons();
  RefreshAttentionIcon();
}

void RenovateController::DebugMoveToNextTier() {
  if (Data().isCompleted) return;
  // Makes the records first, so that the loop also marks steps that had not been touched yet.
  AddNewStepDataToTierData();
  for (RenovateTierStepSaveData& step : Data().tierSave.stepData)
    step.claimed = true;
  // Any claim would do to run the tier's completion, since all records are marked by now.
  OnStepClaimed(RenovateProperties::OpeningStep);
  // Must come before SetupOpenRenovationEventView, which clears _tierIncreased; the other way
  // round, the reward would not be shown.
  Animate();
  SetupOpenRenovationEventView();
  RefreshAttentionIcon();
}

}  // namespace LiveOps

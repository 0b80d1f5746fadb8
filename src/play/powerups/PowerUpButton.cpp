/*
 * Decides what a power-up's button shows and what a tap on it does. SetButtonState picks the view;
 * unless the button is locked, SwitchAcquisitionMethod then chooses between stock, coins and video
 * and keeps the choice in _acquisition, which OnClick reads. A cooldown, a running search for a
 * video and another power-up on hold each block taps through UpdateTappable. Initialize must run
 * before the first state is set, since the views need the unlock level and the coins callback.
 */
#include "play/powerups/PowerUpButton.h"

#include "ads/RewardedVideoManager.h"
#include "engine/base/Time.h"
#include "engine/flow/Waits.h"
#include "kit/Motion.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/GameInventoryItem.h"

namespace Play {

namespace {

constexpr double LeastSecondsOnHold = 0.5;  // a double tap would put it back at once

}  // namespace

using Ads::RewardedVideoManager;
using Acquisition = PowerUpButtonAcquisitionState;

// Stock comes first, then coins, and a video is the last resort. With none in stock and a price of
// 100, a player with 100 coins buys and one with 99 gets the video.
Acquisition PowerUpButton::GetAcquisitionState(int inventoryAmount, int coinsAmount, int coinsPurchaseValue) {
  if (inventoryAmount >= 1) return Acquisition::Inventory;
  const bool canBuy = Metagame::GameFeatures::HasCoins() && coinsAmount >= coinsPurchaseValue;
  return canBuy ? Acquisition::Coins : Acquisition::RewardedVideo;
}

void PowerUpButton::Initialize(Actions actions, int unlockLevel) {
  _actions = std::move(actions);
  _unlockLevel = unlockLevel;
  cooldownParent->SetActive(false);
  button->onClick.AddOnce(this, &PowerUpButton::OnClick);
}

// --- the tap ---

void PowerUpButton::OnClick() {
  // While any power-up is on hold a tap can only put it back, and only on its own button; the
  // others ignore it.
  if (_onHold) {
    const bool canBePutBack =
        references->canBeCanceled && Engine::Time::UnscaledNow() - _onHoldSince >= LeastSecondsOnHold;
    if (_onHold == this && canBePutBack) _actions.onCancel(PowerUpId());
  } else if (_acquisition == Acquisition::Inventory) {
    _actions.onUsePowerUpFromInventory(PowerUpId());
  } else if (_acquisition == Acquisition::Coins) {
    _actions.onUsePowerUpWithCoins(PowerUpId());
  } else if (_acquisition == Acquisition::RewardedVideo) {
    const bool isAvailable = RewardedVideoManager::IsRewardedAvailable();
    // Comes before the action, which may start the search at once; the spinner would miss that
    // event otherwise.
    FollowSearchForVideo(!isAvailable);
    _actions.onUsePowerUpFromRewarded(PowerUpId(), isAvailable);
  }
}

// Each button in the row is told, not just the chosen one, so that the others can block
// themselves.
void PowerUpButton::OnPowerUpSelected(PowerUpButton* powerUpButton) {
  _onHold = powerUpButton;
  _onHoldSince = Engine::Time::UnscaledNow();
  UpdateTappable();
}

void PowerUpButton::UpdateTappable() {
  // Being locked is not checked here: SetInteractable handles that through the group.
  button->interactable = _cooldownLeft <= 0 && !_spin.IsActive() && !IsAnotherOnHold();
}

// --- what it shows ---

void PowerUpButton::SetButtonState(PowerUpButtonState state) {
  _state = state;
  lockedObjects->SetActive(state == PowerUpButtonState::Locked);
  freeObjects->SetActive(state == PowerUpButtonState::Tutorial);
  unlockedObjects->SetActive(state == PowerUpButtonState::Available);
  // This also lifts an earlier SetInteractable(false), which is what callers of RefreshButtonState
  // count on.
  SetInteractable(state != PowerUpButtonState::Locked);
  SetHighlight(state == PowerUpButtonState::Tutorial);
  if (state != PowerUpButtonState::Locked) return SwitchAcquisitionMethod();
  unlockLevelText->SetLocalizationKey(unlockLevelLocalizationKey, unlockLevelLocalizationFallback,
                                      {std::to_string(_unlockLevel)});
}

void PowerUpButton::SetHighlight(bool highlight) {
  canvas->ownOrder = highlight;
  canvas->order = HighlightOrder;
}

void PowerUpButton::SwitchAcquisitionMethod() {
  // The ring must stay until the cooldown ends. FixedUpdate calls this again then, so a change of
  // stock in between is only shown late, not lost.
  if (_cooldownLeft > 0) return;
  // Clears what the previous choice left running, so that there is never more than one wait for a
  // video.
  StopRewardedSpinner();
  StopRoutine(_waitForVideo);
  const int amount = references->gameInventoryItem->Amount();
  _acquisition = GetAcquisitionState(amount, _actions.getCoinsAmount(), references->coinsPurchaseValue);
  inventoryAmountText->SetText(std::to_string(amount));
  priceText->SetText("<sprite=0> " + std::to_string(references->coinsPurchaseValue));
  if (_acquisition != Acquisition::RewardedVideo)
    return ShowOnly(_acquisition == Acquisition::Inventory ? inventoryParent : coinsParent);

  ShowOnly(rewardedParent);
  const bool isAvailable = RewardedVideoManager::IsRewardedAvailable();
  rewardedImage->image = isAvailable ? rewardedAvailable : rewardedNotAvailable;
  // Only an active button waits; the manager may have hidden this one.
  if (!isAvailable && Object().IsActive()) _waitForVideo = StartRoutine(WaitForRewarded());
}

void PowerUpButton::ShowOnly(const Engine::Ref<Engine::SceneObject>& parent) {
  for (const auto& one : {inventoryParent, coinsParent, rewardedParent, cooldownParent})
    one->SetActive(one == parent);
}

// --- waiting for a video ---

Engine::Routine PowerUpButton::WaitForRewarded() {
  co_await Engine::Until(RewardedVideoManager::IsRewardedAvailable);
  // Emptied first, because SwitchAcquisitionMethod stops the routine held here, and that would be
  // this one.
  _waitForVideo = {};
  SwitchAcquisitionMethod();
}

void PowerUpButton::FollowSearchForVideo(bool follow) {
  const auto hub = Metagame::LoomwickEventsManager::Get();
  const auto connect = [&](Engine::CallbackList<>& event, void (PowerUpButton::*response)()) {
    // Removing first keeps a repeated call from connecting twice; with follow false only the
    // removal is left.
    event.Remove(this, response);
    if (follow) event.Add(this, response);
  };
  connect(hub->OnStartedLookingForRewardedVideoEvent, &PowerUpButton::StartRewardedSpinner);
  connect(hub->OnRewardedVideoFoundFromPopupEvent, &PowerUpButton::StopRewardedSpinner);
  connect(hub->OnRewardedVideoNotFoundFromPopupEvent, &PowerUpButton::StopRewardedSpinner);
}

void PowerUpButton::StartRewardedSpinner() {
  _spin.Kill();
  _spin = Kit::Spin(*spinner);
  spinner->Object().SetActive(true);
  UpdateTappable();
}

void PowerUpButton::StopRewardedSpinner() {
  _spin.Kill();
  spinner->Object().SetActive(false);
  UpdateTappable();
  // Found or not, the search is over, and later searches started elsewhere must not spin this
  // button.
  FollowSearchForVideo(false);
}

// --- the rest after a use ---

void PowerUpButton::StartCooldown() {
  // Without a cooldown the button keeps showing its acquisition method.
  if (cooldownInSeconds <= 0) return;
  _cooldownLeft = cooldownInSeconds;
  cooldownFill->fillAmount = 1;
  ShowOnly(cooldownParent);
  UpdateTappable();
}

void PowerUpButton::FixedUpdate() {
  if (_cooldownLeft <= 0) return;
  _cooldownLeft -= Engine::Time::FixedStep();
  // The last step may overshoot: 0.01 left minus a step of 0.02 gives -0.01, which must show as
  // empty.
  cooldownFill->fillAmount = std::max(_cooldownLeft, 0.f) / cooldownInSeconds;
  // This hides the ring and, by way of StopRewardedSpinner, makes the button tappable again.
  if (_cooldownLeft <= 0) SwitchAcquisitionMethod();
}

}  // namespace Play

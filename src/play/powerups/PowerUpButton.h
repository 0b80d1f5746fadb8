/*
 * Ties together the views, the player's means and the taps of one power-up button. The public
 * references are filled when the button is built; Initialize then brings the callbacks and the
 * unlock level, and from there on SetButtonState drives what is seen. Taps leave through Actions
 * and nothing is bought or used here. OnClick and OnPowerUpSelected are virtual, so a derived
 * button can add its own response.
 */
#pragma once

#include <functional>

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "engine/ui/Picture.h"
#include "play/powerups/PowerUpReferences.h"
#include "presentation/localization/ALocalizedTextBase.h"

namespace Play {

// Exactly one applies at a time, and each has its own view.
enum class PowerUpButtonState { Available = 1, Locked = 2, Tutorial = 4 };
// None lasts until SwitchAcquisitionMethod first runs; a tap does nothing then.
enum class PowerUpButtonAcquisitionState { None = 0, Inventory = 1, Coins = 2, RewardedVideo = 4 };

// Shows how the player can get a power-up right now, and passes their tap on to the PowerUpsManager.
class PowerUpButton : public Engine::Component {
 public:
  // All but the last take the power-up's id.
  struct Actions {
    Engine::Callback<const std::string&> onUsePowerUpFromInventory, onUsePowerUpWithCoins;
    // The flag tells whether a video was ready at the moment of the tap.
    Engine::Callback<const std::string&, bool /*isRewardedAvailable*/> onUsePowerUpFromRewarded;
    Engine::Callback<const std::string&> onCancel;
    // Asked anew at each switch, so the button holds no amount that could go stale.
    std::function<int()> getCoinsAmount;
  };

  static constexpr int HighlightOrder = 5;  // above the tutorial's dimming

  Engine::Record<PowerUpReferences> references;
  // Zero or less means no cooldown.
  float cooldownInSeconds = 0;
  std::string unlockLevelLocalizationKey = "lwk_power_up_unlock_level";
  std::string unlockLevelLocalizationFallback = "Level {0}";

  Engine::Ref<Engine::Canvas> canvas;
  Engine::Ref<Engine::Group> canvasGroup;
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::SceneObject> lockedObjects, freeObjects, unlockedObjects;  // one for each state
  // The four ways to fill the unlocked view; ShowOnly turns on one and hides the rest.
  Engine::Ref<Engine::SceneObject> inventoryParent, coinsParent, rewardedParent, cooldownParent;
  Engine::Ref<Brisoka::Localization::Components::ALocalizedTextBase> unlockLevelText;
  Engine::Ref<Engine::Label> inventoryAmountText, priceText;
  Engine::Ref<Engine::Picture> rewardedImage, spinner, cooldownFill;
  Engine::Image rewardedAvailable, rewardedNotAvailable;

  // Needs no button: the result depends on the arguments and on whether the game has coins.
  static PowerUpButtonAcquisitionState GetAcquisitionState(int inventoryAmount, int coinsAmount,
                                                           int coinsPurchaseValue);

  const std::string& PowerUpId() const { return references->inventoryItemId->ItemId; }
  PowerUpButtonState State() const { return _state; }

  void Initialize(Actions actions, int unlockLevel);
  // The one that now waits for its target; nullptr: none any more.
  virtual void OnPowerUpSelected(PowerUpButton* powerUpButton);
  virtual void OnClick();
  void FixedUpdate() override;

  void SetButtonState(PowerUpButtonState state);
  // Sets the same state again, which works out the acquisition method afresh and makes an unlocked
  // button interactable.
  void RefreshButtonState() { SetButtonState(_state); }
  // Works beside button->interactable, which UpdateTappable sets; neither call overwrites the
  // other.
  void SetInteractable(bool interactable) { canvasGroup->interactable = interactable; }
  void SetHighlight(bool highlight);
  void SwitchAcquisitionMethod();
  void StartCooldown();
  void StartRewardedSpinner();
  void StopRewardedSpinner();

 protected:
  // False when nothing is on hold and also for the held button itself, which must stay tappable to
  // be put back.
  bool IsAnotherOnHold() const { return _onHold && _onHold != this; }

 private:
  void ShowOnly(const Engine::Ref<Engine::SceneObject>& parent);
  void UpdateTappable();
  void FollowSearchForVideo(bool follow);
  Engine::Routine WaitForRewarded();

  Actions _actions;
  PowerUpButtonState _state = PowerUpButtonState::Locked;
  PowerUpButtonAcquisitionState _acquisition = PowerUpButtonAcquisitionState::None;
  int _unlockLevel = 0;
  // The same in the whole row, as the manager tells each button; empty when nothing is on hold.
  Engine::Ref<PowerUpButton> _onHold;
  // In unscaled time, so a slowed or stopped game does not stretch the guard against double taps.
  double _onHoldSince = 0;
  // Seconds; may end slightly below zero, so compare with <= 0.
  float _cooldownLeft = 0;
  // Empty unless the button waits for a video to load.
  Engine::RoutineHandle _waitForVideo;
  Engine::Tween _spin;
};

}  // namespace Play

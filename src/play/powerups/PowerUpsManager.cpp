/*
 * Runs the row of power-ups: which are open, how one is obtained and how it is used. The buttons
 * report taps by id through their Actions. Buying with coins or watching a video first puts the
 * item into the inventory, and then all ways meet in PowerUpActionGeneric, which applies it
 * through the game manager. An opening level and changes of the inventory set the buttons anew;
 * Hold tells the whole row which power-up waits for a target.
 */
#include "play/powerups/PowerUpsManager.h"

#include "ads/RewardedVideoManager.h"
#include "engine/base/Time.h"
#include "engine/flow/Waits.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/PowerUpPriceSettings.h"
#include "metagame/inventory/UnlockProperties.h"
#include "metagame/level/AGameplayManager.h"
#include "metagame/tutorial/TutorialData.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Play {

using Metagame::ConstantsLWK;
using Metagame::DataManager;

namespace {

// The longest wait, after a reward, before the buttons are refreshed again.
constexpr double SecondsToLoadNextVideo = 2;

int GetCoinsInventoryAmount() {
  return DataManager::Get()->GetInventoryAmountOf(ConstantsLWK::COINS_KEY);
}

}  // namespace

void PowerUpsManager::OnCreate() {
  // Must come first: the locked view shows the unlock level that Initialize brings.
  SetupPowerUps();
  SetAllButtonsState(PowerUpButtonState::Locked);
  if (const auto hub = Metagame::LoomwickEventsManager::Get()) {
    hub->OnLevelOpeningEvent.Add(this, &PowerUpsManager::OnLevelOpening);
    hub->OnInventoryChanged.Add(this, &PowerUpsManager::OnInventoryChanged);
  }
}

void PowerUpsManager::SetupPowerUps() {
  // One set of actions serves the whole row, since the id says which button was tapped. The tasks
  // are detached because a tap cannot wait for them to end.
  const PowerUpButton::Actions actions{
      .onUsePowerUpFromInventory = {this, [this](const std::string& id) { PowerUpInventory(id).Detach(); }},
      .onUsePowerUpWithCoins = {this, [this](const std::string& id) { PowerUpCoins(id).Detach(); }},
      .onUsePowerUpFromRewarded = {this, &PowerUpsManager::PowerUpRewarded},
      .onCancel = [](const std::string& id) { Metagame::AGameplayManager::Get()->CancelPowerUp(id); },
      .getCoinsAmount = GetCoinsInventoryAmount};
  const Metagame::UnlockProperties& unlocking = *Metagame::GameConfiguration::Get().unlockProperties;
  for (const auto& button : powerUpButtons)
    button->Initialize(actions, unlocking.GetUnlockLevel(button->PowerUpId()));
}

PowerUpButton& PowerUpsManager::ButtonOf(const std::string& powerUpId) const {
  for (const auto& button : powerUpButtons) {
    if (button->PowerUpId() == powerUpId) return *button;
  }
  // An id without a button throws, so callers may use the result unchecked.
  throw Engine::KeyNotFoundError(powerUpId);
}

// --- the buttons' states ---

void PowerUpsManager::OnLevelOpening() {
  // Ends a refresh still waiting from the last attempt, and the next line releases a power-up that
  // was still on hold.
  StopAllRoutines();
  Hold(nullptr);
  for (const auto& button : powerUpButtons) {
    if (button->PowerUpId() == ConstantsLWK::FREEZE_KEY)
      button->Object().SetActive(Metagame::GameFeatures::CountdownTimeEnabled());
  }
  // The check below only opens buttons and passes over those in Tutorial; locking them all first
  // clears what the last level left.
  SetAllButtonsState(PowerUpButtonState::Locked);
  if (DataManager::Get()->TutorialData().IsTutorialCompleted())
    return SetAllButtonsState(PowerUpButtonState::Available);
  CheckPowerUpsIfArePassedTutorialAndSetState();
}

// A change of the item itself touches its own button. Coins concern the whole row, since any of
// them may move between the price and the video.
void PowerUpsManager::OnInventoryChanged(Metagame::GameInventoryItem& item) {
  if (!DataManager::Get()->LevelIsActive()) return;
  for (const auto& button : powerUpButtons) {
    if (button->PowerUpId() == item.ItemKey) button->SwitchAcquisitionMethod();
  }
  if (item.ItemKey == ConstantsLWK::COINS_KEY) CheckPowerUpsIfArePassedTutorialAndSetState();
}

// One that is being taught must stay above the dimming, or the lesson could never end.
void PowerUpsManager::CheckPowerUpsIfArePassedTutorialAndSetState() {
  const Metagame::TutorialData& lessons = DataManager::Get()->TutorialData();
  for (const auto& button : powerUpButtons) {
    // Setting Available again on an open button is intended: it makes it choose its acquisition
    // method anew.
    if (button->State() != PowerUpButtonState::Tutorial &&
        lessons.IsStepCompletedOrExceedsConfiguredLevel(*button->references->inventoryItemId)) {
      button->SetButtonState(PowerUpButtonState::Available);
    }
  }
}

void PowerUpsManager::SetAllButtonsState(PowerUpButtonState state) {
  for (const auto& button : powerUpButtons)
    button->SetButtonState(state);
}

void PowerUpsManager::RefreshButtonStates() {
  for (const auto& button : powerUpButtons)
    button->RefreshButtonState();
}

void PowerUpsManager::SetButtonsNonInteractable() {
  for (const auto& button : powerUpButtons)
    button->SetInteractable(false);
}

// With a button, the others become untappable and this one can be put back; nullptr frees them
// all.
void PowerUpsManager::Hold(PowerUpButton* button) {
  for (const auto& one : powerUpButtons)
    one->OnPowerUpSelected(button);
}

// --- getting one ---

Engine::Task<void> PowerUpsManager::PowerUpInventory(std::string powerUpId) {
  return PowerUpActionGeneric(std::move(powerUpId));
}

// What is bought and then put back stays in the inventory.
Engine::Task<void> PowerUpsManager::PowerUpCoins(std::string powerUpId) {
  if (!DataManager::Get()->MayUse(powerUpId)) co_return;
  const PowerUpReferences& powerUp = *ButtonOf(powerUpId).references;
  // Checked again, as the coins may have changed since the button showed its price; too few open
  // the store instead.
  if (GetCoinsInventoryAmount() < powerUp.coinsPurchaseValue) {
    DataManager::Get()->OpenCompactStore(powerUp.storeOpenOrigin, false, true);
    co_return;
  }
  // The item goes into the inventory, from where the next call uses it like any other.
  DataManager::Get()->BuyItem({.key = powerUpId, .coinsCost = powerUp.coinsPurchaseValue, .packAmount = 1});
  co_await PowerUpActionGeneric(powerUpId);
}

void PowerUpsManager::PowerUpRewarded(const std::string& powerUpId, bool isRewardedAvailable) {
  if (!DataManager::Get()->MayUse(powerUpId)) return RefreshButtonStates();
  // The id is copied because this runs after the video, when the caller's string may be gone.
  const auto reward = [this, powerUpId] {
    DataManager::Get()->BuyItemFromStore(powerUpId, 1);
    StartRoutine(UpdateAcquisitionStates());
    // Under a panel the board must stay deaf: the power-up then waits in the inventory.
    if (DataManager::Get()->CurrentState() == Metagame::GameFlowState::LevelTimerRunning)
      PowerUpInventory(powerUpId).Detach();
  };
  // Whatever SetButtonsNonInteractable blocks is freed by RefreshButtonStates, which sets each
  // state again; so every way out needs that refresh.
  DataManager::Get()->ShowRewardedVideoForPowerUp(
      !isRewardedAvailable, {this, reward}, {this, &PowerUpsManager::RefreshButtonStates},
      ButtonOf(powerUpId).references->rewardedOrigin, {this, &PowerUpsManager::SetButtonsNonInteractable});
}

// Refreshes at once for the new item, then again as soon as the next video is ready or after 2
// seconds, whichever comes first.
Engine::Routine PowerUpsManager::UpdateAcquisitionStates() {
  RefreshButtonStates();
  const double end = Engine::Time::Now() + SecondsToLoadNextVideo;
  co_await Engine::Until(
      [end] { return Ads::RewardedVideoManager::IsRewardedAvailable() || Engine::Time::Now() >= end; });
  RefreshButtonStates();
}

// --- using one ---

Engine::Task<void> PowerUpsManager::PowerUpActionGeneric(std::string powerUpId) {
  if (!DataManager::Get()->MayUse(powerUpId)) co_return;
  const Engine::Ref<PowerUpButton> button = ButtonOf(powerUpId);
  const PowerUpReferences& powerUp = *button->references;
  // Nothing in stock, nothing happens; this also covers a purchase that did not go through.
  if (powerUp.gameInventoryItem->Amount() <= 0) co_return;
  if (powerUpId == ConstantsLWK::FREEZE_KEY) {
    // Returns before the sound, the consumption and the cooldown below.
    Metagame::AGameplayManager::Get()->ApplyFreezePowerUp();  // the data manager takes and counts it
    co_return;
  }

  if (const auto audio = Presentation::LwkAudioManager::Get())
    audio->PlayButtonSound(powerUp.audioToBePlayed);
  if (!powerUp.canBeCanceled) {
    // Without a target to wait for, it counts as used as soon as it is started.
    Metagame::AGameplayManager::Get()->ApplyPowerUp(powerUpId).Detach();
  } else if (!co_await ApplyOnHold(powerUpId)) {
    // Put back: it stays in the inventory, uncounted and without a cooldown.
    co_return;
  }
  // Taken only now, after the use is certain; an exception while on hold also leaves the stock
  // untouched.
  DataManager::Get()->TryToConsumeInventoryItem(powerUpId, 1);
  DataManager::Get()->UpdatePowerUpCount(powerUpId);
  button->StartCooldown();
}

// Keeps the button on hold until the player has used the power-up or put it back, and returns true
// if it was used.
Engine::Task<bool> PowerUpsManager::ApplyOnHold(std::string powerUpId) {
  Hold(&ButtonOf(powerUpId));
  try {
    const bool wasUsed = co_await Metagame::AGameplayManager::Get()->ApplyPowerUp(powerUpId);
    Hold(nullptr);
    co_return wasUsed;
  } catch (...) {
    // The hold must end on failure too, or the other buttons would stay untappable for the rest of
    // the level.
    Hold(nullptr);
    throw;
  }
}

}  // namespace Play

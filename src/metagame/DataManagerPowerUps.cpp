/*
 * Takes payment for a power-up, as an inventory item, coins or a watched video, and then puts it
 * to work. UsePowerUp, UsePowerUp1WithCoins and UsePowerUpWIthRewardedVideo each ask MayUse before
 * they charge, and all three end in ApplyPaidPowerUp once the price is paid. A player who is short
 * of items or coins is sent to a store instead, and the power-up has to be asked for again.
 */
#include "ads/RewardedVideoManager.h"
#include "metagame/DataManager.h"
#include "metagame/ILoomwickView.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/level/AGameplayManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/time/GameplayTimer.h"
#include "presentation/audio/LwkAudioManager.h"
#include "store/StoreOpenOrigin.h"

namespace Metagame {

bool DataManager::TryToConsumeInventoryItem(const std::string& key, int amount) {
  if (_inventory->Consume(key, amount)) return true;
  // The level stands still under the store and goes on when it closes. The result is false
  // whatever is bought there, so the caller applies nothing.
  PauseGame();
  _view->OpenConsumablesStore(key, {this, &DataManager::ContinueGame});
  return false;
}

void DataManager::UpdatePowerUpCount(const std::string& key) {
  Level().UpdatePowerUpCount(key);
}

// A won level needs no help, a clock that stands can't be frozen, and nothing is charged for trying.
bool DataManager::MayUse(const std::string& powerUp) const {
  if (AwaitsResults()) return false;
  return powerUp != ConstantsLWK::FREEZE_KEY || Level().GameplayTimer().CanUseFreezePowerUp();
}

void DataManager::ApplyPaidPowerUp(const std::string& id, const Action& onPaid, const GameAudioClip& sound) {
  UpdatePowerUpCount(id);
  // Freezing concerns the clock alone, so it returns before the sound and the board's
  // ApplyPowerUp.
  if (id == ConstantsLWK::FREEZE_KEY) {
    Level().GameplayTimer().FreezePowerUp();
    onPaid();
    return;
  }
  if (const auto audio = Presentation::LwkAudioManager::Get()) audio->PlaySound(sound);
  onPaid();
  AGameplayManager::Get()->ApplyPowerUp(id).Detach();
}

void DataManager::UsePowerUp(const std::string& id, Action onCanConsumePowerUp, const GameAudioClip& sound) {
  // MayUse has to stand first, because the second test already takes the item.
  if (MayUse(id) && TryToConsumeInventoryItem(id, 1)) ApplyPaidPowerUp(id, onCanConsumePowerUp, sound);
}

void DataManager::UseFreezePowerUp(Action onCanConsumePowerUp) {
  UsePowerUp(ConstantsLWK::FREEZE_KEY, std::move(onCanConsumePowerUp));
}

void DataManager::UsePowerUp1WithCoins(const std::string& id, int coins, Action onCanConsumePowerUp,
                                       Store::StoreOpenOrigin origin, const GameAudioClip& sound) {
  if (!MayUse(id)) return;
  if (TryToSpendCoins(coins)) return ApplyPaidPowerUp(id, onCanConsumePowerUp, sound);
  // Freeze replaces the caller's origin with its own.
  OpenCompactStore(id == ConstantsLWK::FREEZE_KEY ? Store::StoreOpenOrigin::Freeze : origin, false, true);
}

void DataManager::UsePowerUpWIthRewardedVideo(const std::string& id, const std::string& origin,
                                              Action onRewardUser, Action onAdCancelled,
                                              Action onPreShowRewarded, bool showWaitPopupIfRewardUnavailable,
                                              const GameAudioClip& sound) {
  if (!MayUse(id)) return;
  // The video ends after this call has returned, hence the copies of id and sound. onRewardUser
  // runs here, so ApplyPaidPowerUp gets an empty callback and doesn't run it a second time.
  const Action apply(this, [this, id, onRewardUser, sound] {
    onRewardUser();
    ApplyPaidPowerUp(id, {}, sound);
  });
  ShowRewardedVideoForPowerUp(showWaitPopupIfRewardUnavailable, apply, onAdCancelled, origin,
                              onPreShowRewarded);
}

void DataManager::ShowRewardedVideoForPowerUp(bool showWaitPopupIfRewardUnavailable, Action onRewardUser,
                                              Action onAdCancelled, const std::string& origin,
                                              Action onPreShowRewarded) {
  // The game's frames may go on under a video: neither the clock nor the board may.
  const auto holdsTheLevel = std::make_shared<bool>(false);
  // Only a running clock is paused, and the shared flag remembers it. If the level stood already,
  // the flag stays false and the end of the video doesn't set it going.
  const Action hold(this, [this, holdsTheLevel, onPreShowRewarded] {
    *holdsTheLevel = CurrentState() == GameFlowState::LevelTimerRunning;
    if (*holdsTheLevel) PauseGame();
    onPreShowRewarded();
  });
  const auto goOnAnd = [&](const Action& then) {
    return Action(this, [this, holdsTheLevel, then] {
      // The exchange clears the flag, so one hold leads to at most one ContinueGame. That call
      // comes before the reward, which is then applied to a level that goes on again.
      if (std::exchange(*holdsTheLevel, false)) ContinueGame();
      then();
    });
  };
  const Action show = [reward = goOnAnd(onRewardUser), cancel = goOnAnd(onAdCancelled), origin, hold] {
    Ads::RewardedVideoManager::ShowRewardedVideo(reward, cancel, origin, hold);
  };
  if (!showWaitPopupIfRewardUnavailable) return show();
  PauseGame();
  _view->ShowWaitForRewardedPopup(show, {this, &DataManager::ContinueGame});
}

}  // namespace Metagame

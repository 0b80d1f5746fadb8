/*
 * Answers what the player has, and takes and gives coins, lives, boosters and packs. The amounts
 * are kept by the InventoryManager, to which many of these methods pass straight on. Coin payments
 * other than the refill of lives go through SpendCoins, which also books them on the open level.
 * The level flow builds on LivesAllowPlay, QuittingCostsALife and TakeBooster when it opens or
 * gives up a level.
 */
#include "engine/storage/Records.h"
#include "engine/values/TimeSpan.h"
#include "metagame/DataManager.h"
#include "metagame/ILoomwickView.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/inventory/PowerUpPriceSettings.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/rewards/BaseReward.h"
#include "metagame/streak/WinningStreakController.h"
#include "metagame/time/BaseTimerController.h"
#include "store/LwkMarket.h"
#include "store/StoreOpenOrigin.h"

namespace Metagame {

bool DataManager::IsAdFunded() {
  return GameConfiguration::Get().MonetizationStrategy == MonetizationStrategy::AD;
}

// --- looking ---

int DataManager::GetInventoryAmountOf(const std::string& key) const {
  return _inventory->GetAmountOf(key);
}

bool DataManager::GetUnlimitedStateOf(const std::string& key) const {
  return _inventory->GetUnlimitedState(key);
}

Engine::Ref<BaseTimerController> DataManager::GetUnlimitedTimerOf(const std::string& key) const {
  return _inventory->GetUnlimitedTimerOf(key);
}

std::string DataManager::GetConstantItemKey(const std::string& id) const {
  return _inventory->GetConstantItemKey(id);
}

void DataManager::InvokeItemChangedEvent(const std::string& id) {
  _inventory->InvokeItemChangedEvent(id);
}

// --- lives ---

int DataManager::LivesCount() const {
  return GetInventoryAmountOf(ConstantsLWK::LIVES_KEY);
}

bool DataManager::HasUnlimitedLives() const {
  return GetUnlimitedStateOf(ConstantsLWK::LIVES_KEY);
}

// Says whether lives count at all at the moment, not whether any are left: it is true with 0 lives
// too.
bool DataManager::QuittingCostsALife() const {
  return GameFeatures::LivesEnabled() && !HasUnlimitedLives();
}

// With 0 lives play is still allowed while unlimited lives run or the lives feature is off;
// otherwise at least 1 is needed.
bool DataManager::LivesAllowPlay() const {
  return !QuittingCostsALife() || LivesCount() >= 1;
}

Engine::Ref<BaseTimerController> DataManager::LivesTimer() const {
  return _inventory->GetSpecialTimerOfLives();
}

Engine::Ref<BaseTimerController> DataManager::UnlimitedLivesTimer() const {
  return GetUnlimitedTimerOf(ConstantsLWK::LIVES_KEY);
}

bool DataManager::RefillLives() {
  const auto refill = Engine::Records::Get<PowerUpPriceSettings>(ConstantsLWK::LIVES_KEY);
  // Having exactly the price is enough. One coin less opens the store, and neither coins nor lives
  // change.
  if (GetInventoryAmountOf(ConstantsLWK::COINS_KEY) < refill->coinsCost) {
    OpenCompactStore(Store::StoreOpenOrigin::Lives);
    return false;
  }
  // Goes to the inventory directly and not through SpendCoins, so a refill isn't booked as coins
  // spent in the level.
  _inventory->ChangeInventoryItemAmount(ConstantsLWK::COINS_KEY, -refill->coinsCost, true);
  _inventory->ChangeInventoryItemAmount(ConstantsLWK::LIVES_KEY, refill->packAmount, true);
  return true;
}

void DataManager::GetLifeFromLivesBank(int amount) {
  _inventory->ChangeInventoryItemAmount(ConstantsLWK::LIVES_KEY, amount, true);
}

// --- the streak ---

bool DataManager::IsWinningStreakActive() const {
  // The pointer is tested first, so without a controller the answer is no and the saved index
  // isn't read.
  return _winningStreak && _winningStreak->IsActive(GlobalLevelIndex());
}

int DataManager::GetCurrentWinningStreak() const {
  // Without a controller the result is -1, which callers can tell from a streak of 0.
  return _winningStreak ? _winningStreak->CurrentWinningStreak() : -1;
}

void DataManager::ResetStreak() {
  _winningStreak->ResetStreak();
}

// --- paying ---

void DataManager::SpendCoins(int coins) {
  // Something free leaves no trace: listeners hear of no change and the level books nothing.
  if (coins == 0) return;
  _inventory->ChangeInventoryItemAmount(ConstantsLWK::COINS_KEY, -coins, true);
  // Coins are also spent between levels, where Level() would throw, so the pointer is tested
  // instead.
  if (_level) _level->UpdateCoinsSpent(coins);
}

bool DataManager::TryToSpendCoins(int coins) {
  // With 50 coins a price of 50 passes and leaves 0. A refusal happens before anything is taken.
  if (GetInventoryAmountOf(ConstantsLWK::COINS_KEY) < coins) return false;
  SpendCoins(coins);
  return true;
}

// Only pays. The level goes on through Revive, which is told separately that coins were used.
bool DataManager::BuyRevive(int coinsRequired) {
  return TryToSpendCoins(coinsRequired);
}

// The balance isn't looked at again here, so a caller that hasn't counted the coins must use
// another way to pay.
void DataManager::BuyItem(const PowerUpPriceSettings& pack) {
  SpendCoins(pack.coinsCost);
  BuyItemFromStore(pack.key, pack.packAmount);
}

bool DataManager::PurchaseProduct(const std::string& productId, const std::string& origin,
                                  const std::string& storeType,
                                  Engine::Callback<const std::string&> onPurchased,
                                  Engine::Callback<const std::string&> onFailed,
                                  const std::vector<BaseReward>& goods) {
  return _market->PurchaseProduct(productId, origin, storeType, std::move(onPurchased), std::move(onFailed),
                                  goods);
}

void DataManager::OpenCompactStore(Store::StoreOpenOrigin origin, bool isExpand, bool stopLevelTimer) {
  if (stopLevelTimer) PauseGame();
  // The same flag decides over pausing and resuming. A store opened without stopping the level
  // must not start a clock that something else has stopped.
  _view->OpenCompactStore(origin, isExpand,
                          stopLevelTimer ? Action(this, &DataManager::ContinueGame) : Action());
}

// Whether it helps in the level that opens.
bool DataManager::TakeBooster(const std::string& key) {
  // When ads pay for the game a booster works only while its unlimited time runs; nothing is
  // consumed and BoostersUsed stays as it is.
  if (IsAdFunded()) return GetUnlimitedStateOf(key);
  // An inactive item is not consumed, as the second half is then skipped. Only a booster really
  // consumed is recorded, which needs the level to be open already.
  const bool helps = _inventory->Item(key).Active && _inventory->Consume(key, 1);
  if (helps) Level().BoostersUsed.insert(key);
  return helps;
}

// --- receiving ---

void DataManager::BuyItemFromStore(const std::string& key, int amount, bool notifyListeners) {
  // An amount of 0 is dropped here, so listeners aren't told of a change that didn't happen.
  if (amount != 0) _inventory->ChangeInventoryItemAmount(key, amount, notifyListeners);
}

void DataManager::BuyUnlimitedItemFromStore(const std::string& key, int minutes, bool notifyListeners) {
  if (minutes != 0)
    _inventory->AddTimeSpanForUnlimited(key, Engine::TimeSpan::FromMinutes(minutes), notifyListeners);
}

void DataManager::UpdateUserInventoryFromReward(const BaseReward& reward, bool updateCoinsAmountOnUI) {
  _inventory->Grant(reward, updateCoinsAmountOnUI);
}

void DataManager::UpdateUserInventoryFromRewards(const std::vector<BaseReward>& rewards,
                                                 bool updateCoinsAmountOnUI) {
  _inventory->Grant(rewards, updateCoinsAmountOnUI);
}

void DataManager::OnPowerUpsBought(const BaseReward& reward) {
  // Each content is added on its own and, by the default argument, announced at once, coins
  // included. UpdateUserInventoryFromReward, by contrast, keeps coins quiet unless asked.
  for (const auto& [id, amount] : reward.RewardContents)
    BuyItemFromStore(id->ItemId, amount);
}

void DataManager::DebugChangeInventoryItemAmount(const std::string& key, int delta) {
  _inventory->ChangeInventoryItemAmount(key, delta, true);
  // Saved on the spot, whereas the ordinary changes above don't ask for a save themselves.
  _inventory->Save();
}

void DataManager::DebugChangeUnlimitedItemState(const std::string& key, Engine::TimeSpan time) {
  _inventory->AddTimeSpanForUnlimited(key, time, true);
  _inventory->Save();
}

}  // namespace Metagame

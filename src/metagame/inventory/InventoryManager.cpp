/*
 * Finds the player's items by id and carries changes to them. A change of amount goes to the item,
 * is saved, and is then announced through InventoryItemChanged; added unlimited time is saved by
 * the item itself. The amounts live in the item records, which outlast any one manager, so the
 * constructor resets each record before it loads the saved state.
 */
#include "metagame/inventory/InventoryManager.h"

#include "engine/base/Run.h"
#include "framework/Debug.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/inventory/InventoryItemsDatabase.h"
#include "metagame/inventory/LivesInventoryItem.h"
#include "metagame/time/BaseTimerController.h"
#include "metagame/tutorial/TutorialStep.h"

namespace Metagame {
namespace {

// Set at the end of the constructor, so one that throws leaves the earlier inventory current.
Engine::RunLocal<Engine::Ref<InventoryManager>> currentInventory;

}  // namespace

InventoryManager::InventoryManager(const InventoryItemsDatabase& items, RewardViewDatabase& rewardViews)
    : _rewardViews(rewardViews) {
  for (const auto& item : items.AllInventoryItemsOfCurrentGame) {
    for (const ItemId& id : item->possibleAssetIds) {
      // Several ids may lead to the same item, but one id can't lead to two.
      if (!_items.emplace(id->ItemId, &*item).second) {
        throw Engine::ArgumentError("An item with the same key has already been added. Key: " + id->ItemId);
      }
    }
    // The order matters: Setup makes the timer that Load fills, and the starting amount must be in
    // place before Load, which overwrites it only when a record exists.
    item->Setup();
    item->SetToInitialAmount();
    item->Load();
  }
  *currentInventory = this;
}

Engine::Ref<InventoryManager> InventoryManager::Current() {
  return *currentInventory;
}

// One list for the whole run rather than for each manager, so listeners needn't subscribe again
// when a new inventory is made.
Engine::CallbackList<GameInventoryItem&>& InventoryManager::InventoryItemChanged() {
  static Engine::RunLocal<Engine::CallbackList<GameInventoryItem&>> changed;
  return *changed;
}

// What has changed is saved: a listener that fails must not undo the work of whoever gave it.
void InventoryManager::TellOfChange(GameInventoryItem& item) {
  InventoryItemChanged().RaiseGuarded(
      [](std::exception_ptr error) { Quillon::Debug::LogException(error, "InventoryManager"); }, item);
}

// --- amounts ---

LivesInventoryItem& InventoryManager::Lives() const {
  // Throws std::bad_cast if the record under this key is of another type.
  return dynamic_cast<LivesInventoryItem&>(Item(ConstantsLWK::LIVES_KEY));
}

GameInventoryItem* InventoryManager::TryGetItemById(const std::string& key) const {
  GameInventoryItem* const* item = _items.Find(key);
  return item ? *item : nullptr;
}

// Turns any of an item's ids into the one ItemKey that they share.
const std::string& InventoryManager::GetConstantItemKey(const std::string& key) const {
  return Item(key).ItemKey;
}

int InventoryManager::GetAmountOf(const std::string& key) const {
  if (const GameInventoryItem* item = TryGetItemById(key)) return item->Amount();
  Quillon::Debug::LogException(
      Engine::Error("Inventory item: " + key + " not found in _idToInventoryItemDictionary"));
  return 0;
}

// The notify flag goes to ChangeBy for the item's own event; InventoryItemChanged is raised either
// way, after the save.
int InventoryManager::ChangeInventoryItemAmount(const std::string& key, int delta, bool notify) {
  GameInventoryItem& item = Item(key);
  item.ChangeBy(delta, notify);
  item.Save();
  TellOfChange(item);
  return item.Amount();
}

// Takes all or nothing: with 2 owned, a request for 3 gives false and changes nothing, while with
// 5 owned it takes 3. An unknown key throws in GetUnlimitedState, before GetAmountOf could answer
// 0.
bool InventoryManager::Consume(const std::string& key, int amount) {
  if (GetUnlimitedState(key)) return true;
  if (GetAmountOf(key) < amount) return false;
  ChangeInventoryItemAmount(key, -amount, true);
  return true;
}

void InventoryManager::InvokeItemChangedEvent(const std::string& key) {
  GameInventoryItem& item = Item(key);
  item.InvokeOnItemAmountChanged();
  TellOfChange(item);
}

// The amount is cut to the permitted range but not saved here. InvokeItemChangedEvent can announce
// it afterwards.
void InventoryManager::UpdateItemAmountFromCloudData(const std::string& key, int amount) {
  if (GameInventoryItem* item = TryGetItemById(key)) item->SetToAmount(amount);
}

void InventoryManager::Save() {
  // Goes by id, so an item with two ids is saved twice, with the same content.
  for (const auto& [id, item] : _items)
    item->Save();
}

// --- time ---

bool InventoryManager::GetUnlimitedState(const std::string& key) const {
  const GameInventoryItem& item = Item(key);
  // Both are needed, because Load restores the saved flag even for an item that has no timer.
  return item.CanHaveUnlimitedState && item.IsOn();
}

// Listeners are told even when the item ignored the span, as it does with a negative one while no
// timer runs.
void InventoryManager::AddTimeSpanForUnlimited(const std::string& key, Engine::TimeSpan span, bool notify) {
  GameInventoryItem& item = Item(key);
  item.ChangeUnlimitedItem(span, notify);
  TellOfChange(item);
}

Engine::Ref<BaseTimerController> InventoryManager::GetUnlimitedTimerOf(const std::string& key) const {
  return Item(key).UnlimitedTimerCountdown;
}

Engine::Ref<BaseTimerController> InventoryManager::GetSpecialTimerOfLives() const {
  return Lives().RefreshLivesTimer;
}

// --- tutorials ---

TutorialStep& InventoryManager::TutorialOf(const InventoryItemId& id) const {
  const GameInventoryItem& item = Item(id.ItemId);
  // An item's limited and unlimited ids can lead to the same record, so the id's own flag picks
  // the tutorial, whatever state the item is in.
  return id.IsUnlimited ? *item.TutorialForThisItemUnlimited : *item.TutorialForThisItem;
}

int InventoryManager::GetLevelToShowTutorialForItem(const InventoryItemId& id) const {
  return TutorialOf(id).TutorialLevelWantsToBeShown;
}

std::string InventoryManager::GetTutorialStepLocalizationKeyForItem(const InventoryItemId& id) const {
  return TutorialOf(id).StepLocalizationString;
}

bool InventoryManager::IsTutorialCompleteForItem(const InventoryItemId& id) const {
  return TutorialOf(id).IsTutorialComplete;
}

void InventoryManager::SetItemTutorialToCompleted(const InventoryItemId& id) {
  TutorialOf(id).IsTutorialComplete = true;
  Item(id.ItemId).Save();
}

// Amounts come through GetAmountOf, so an item that isn't in the inventory is logged and sent as 0
// instead of stopping the event.
std::vector<Quillon::Parameter> InventoryManager::AnalyticsLevelEndInventoryParameters() const {
  std::vector<Quillon::Parameter> parameters;
  const auto add = [&](const char* name, const char* key) {
    parameters.push_back({name, std::int64_t{GetAmountOf(key)}});
  };
  // With the feature off the parameter is left out rather than sent as 0; the same goes for freeze
  // below.
  if (GameFeatures::HasCoins()) add(ParamCoinsRemaining, ConstantsLWK::COINS_KEY);
  add(ParamPowerUp1Remaining, ConstantsLWK::POWERUP1_KEY);
  add(ParamPowerUp2Remaining, ConstantsLWK::POWERUP2_KEY);
  add(ParamPowerUp3Remaining, ConstantsLWK::POWERUP3_KEY);
  if (GameFeatures::CountdownTimeEnabled()) add(ParamPowerUp4Remaining, ConstantsLWK::FREEZE_KEY);
  return parameters;
}

}  // namespace Metagame

/*
 * Lends the player a no-ads item for each format whose starting level lies ahead, and takes it
 * back once that level is reached. A stored flag for each item marks the loan and tells it from a
 * purchase. The check runs when the inventory becomes ready and whenever it is called; before that
 * it changes nothing.
 */
#include "ads/AdUnitAvailabilityController.h"

#include "engine/flow/Waits.h"
#include "engine/storage/Preferences.h"
#include "framework/storage/Inventory.h"
#include "framework/storage/InventoryExtensions.h"
#include "metagame/DataManager.h"
#include "metagame/config/AdsStartingLevelConfigs.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/RewardedVideoConfig.h"

namespace Ads {

using Engine::Preferences;
using Quillon::InventoryAdsExtension;

namespace {

// Part of the saved data: with another suffix, loans from earlier runs would be forgotten and
// their items would pass for bought ones.
std::string LoanKey(const std::string& itemId) {
  return itemId + "_DueToLevelIndexLimit";
}

// Before it is ready it has not read what the player owns.
Engine::Ref<Quillon::Inventory> ReadyInventory() {
  auto inventory = Quillon::Inventory::Instance();
  return inventory && inventory->Status() == Quillon::ModuleStatus::Ready ? inventory : nullptr;
}

}  // namespace

AdUnitAvailabilityController::AdUnitAvailabilityController() {
  WaitForInventory().OnEnd({this, &AdUnitAvailabilityController::CheckAdsStartingLevel});
}

Engine::Task<void> AdUnitAvailabilityController::WaitForInventory() {
  co_await Engine::Until([] { return bool(ReadyInventory()); });
}

void AdUnitAvailabilityController::CheckAdsStartingLevel() const {
  const int level = Metagame::DataManager::Get()->GlobalLevelIndex();
  const Metagame::GameConfiguration& configuration = Metagame::GameConfiguration::Get();
  const auto& starts = *configuration.adsStartingLevelConfigs;
  CheckAdStartingLevel(level, InventoryAdsExtension::ItemNoFooters, starts.BannerStartingLevel);
  CheckAdStartingLevel(level, InventoryAdsExtension::ItemNoMrecs, starts.MediumRectStartingLevel);
  CheckAdStartingLevel(level, InventoryAdsExtension::ItemNoInterstitials, starts.InterstitialStartingLevel);
  CheckAdStartingLevel(level, InventoryAdsExtension::ItemNoRewarded,
                       configuration.RewardedVideoConfig->StartingLevel);
}

void AdUnitAvailabilityController::CheckAdStartingLevel(int level, const std::string& itemId,
                                                        int startLevel) {
  const auto inventory = ReadyInventory();
  if (!inventory) return;
  if (level < startLevel) {
    // Any item already there, bought or lent, is enough, so repeated checks don't pile up loans.
    // With a start at level 10, level 7 lends one, level 8 finds it and returns, and level 10
    // takes it back.
    if (inventory->GetItemsCount(itemId) > 0) return;
    inventory->AddItem(itemId, 1);
    Preferences::SetInt(LoanKey(itemId), 1);
  } else if (IsItemDueToLevelIndex(itemId)) {
    // Takes one only: whoever bought the item during the loan goes from two to one.
    inventory->RemoveItem(itemId, 1);
    Preferences::SetInt(LoanKey(itemId), 0);
  }
}

bool AdUnitAvailabilityController::IsItemDueToLevelIndex(const std::string& itemId) {
  return Preferences::GetInt(LoanKey(itemId)) == 1;
}

bool AdUnitAvailabilityController::IsNoAdsItemPurchased() {
  const auto inventory = ReadyInventory();
  return inventory && InventoryAdsExtension::HasNoAdsItem(*inventory);
}

bool AdUnitAvailabilityController::IsNoInterstitialsItemPurchased() {
  const char* item = InventoryAdsExtension::ItemNoInterstitials;
  const auto inventory = ReadyInventory();
  // The lent item is not counted: during a loan one item gives 1 > 1, false, and two give true.
  return inventory && inventory->GetItemsCount(item) > (IsItemDueToLevelIndex(item) ? 1 : 0);
}

}  // namespace Ads

/*
 * Builds small item, coin and ad questions on top of the inventory interface, and merges counts
 * into plain item lists. Nothing is stored here: coins and ad removals are ordinary items under
 * fixed ids, so each answer comes from the inventory at the time of the call. The list helpers
 * share one template and don't touch an inventory, so neither capacities nor hooks play a part in
 * them.
 */
#include "framework/storage/InventoryExtensions.h"

#include <algorithm>
#include <array>
#include <limits>
#include <string_view>

namespace Quillon {

namespace {

template <class Entry>
void AddTo(std::vector<Entry>& items, const std::string& itemId, std::int32_t count) {
  // Takes the first entry with this id; should a list hold the id twice, the later one stays as it
  // is.
  auto found = std::find_if(items.begin(), items.end(), [&](const Entry& e) { return e.ItemId == itemId; });
  // The insertion may move the whole list, so the iterator that it returns has to replace the old
  // one.
  if (found == items.end()) found = items.insert(items.end(), Entry{itemId, 0});
  using Limits = std::numeric_limits<std::int32_t>;
  // Added in 64 bits, as the sum may not fit into 32: 2,147,483,000 + 1,000 gives 2,147,484,000,
  // which is then cut to 2,147,483,647. A negative count lowers the entry, even below 0.
  const std::int64_t sum = std::int64_t{found->Count} + count;
  found->Count = static_cast<std::int32_t>(std::clamp<std::int64_t>(sum, Limits::min(), Limits::max()));
}

}  // namespace

bool InventoryExtension::HasItem(const IInventory& inventory, const std::string& itemId) {
  // Used-up items stay listed with count 0, so the count decides and not the presence of an entry.
  return inventory.GetItemsCount(itemId) > 0;
}

void InventoryExtension::AddItem(std::vector<Item>& items, const std::string& itemId, std::int32_t count) {
  AddTo(items, itemId, count);
}

void InventoryExtension::AddItem(std::vector<ItemConfig>& items, const std::string& itemId,
                                 std::int32_t count) {
  AddTo(items, itemId, count);
}

std::int32_t InventoryCoinsExtension::GetCoins(const IInventory& inventory) {
  return inventory.GetItemsCount(CoinsItemId);
}

void InventoryCoinsExtension::AddCoins(IInventory& inventory, std::int32_t amount) {
  inventory.AddItem(CoinsItemId, amount);
}

bool InventoryCoinsExtension::IsEnoughCoins(const IInventory& inventory, std::int32_t amount) {
  return GetCoins(inventory) >= amount;
}

bool InventoryCoinsExtension::SpendCoins(IInventory& inventory, std::int32_t amount) {
  // The balance is asked first, so with 50 coins and an amount of 80 RemoveItem isn't called.
  // Otherwise its own result is handed on.
  return IsEnoughCoins(inventory, amount) && inventory.RemoveItem(CoinsItemId, amount);
}

bool InventoryAdsExtension::HasNoAdsItem(const IInventory& inventory) {
  return InventoryExtension::HasItem(inventory, ItemNoAds);
}
bool InventoryAdsExtension::HasNoFootersItem(const IInventory& inventory) {
  return InventoryExtension::HasItem(inventory, ItemNoFooters);
}
bool InventoryAdsExtension::HasNoMrecsItem(const IInventory& inventory) {
  return InventoryExtension::HasItem(inventory, ItemNoMrecs);
}
bool InventoryAdsExtension::HasNoInterstitialsItem(const IInventory& inventory) {
  return InventoryExtension::HasItem(inventory, ItemNoInterstitials);
}
bool InventoryAdsExtension::HasNoRewardedItem(const IInventory& inventory) {
  return InventoryExtension::HasItem(inventory, ItemNoRewarded);
}

bool InventoryAdsExtension::IsAnyNoAdsItem(const std::string& itemId) {
  constexpr std::array<std::string_view, 5> ids{ItemNoAds, ItemNoFooters, ItemNoMrecs, ItemNoInterstitials,
                                                ItemNoRewarded};
  return std::find(ids.begin(), ids.end(), itemId) != ids.end();
}

bool InventoryAdsExtension::IsAnyNoAdsItem(const std::vector<std::string>& itemIds) {
  // Each id is a std::string, so this picks the overload for one id and doesn't call itself. An
  // empty list gives false.
  return std::any_of(itemIds.begin(), itemIds.end(), [](const auto& id) { return IsAnyNoAdsItem(id); });
}

}  // namespace Quillon

/*
 * Offers static helpers in three groups: item lists, coins and the items that switch off ads. The
 * templates reduce a whole list to single entries and these to an id and a count, where the
 * overload for the list's type does the merging. The coin and ad helpers need only the inventory
 * interface, so they work with any implementation of it.
 */
#pragma once

#include <vector>

#include "framework/storage/IInventory.h"

namespace Quillon {

class InventoryExtension {
 public:
  static bool HasItem(const IInventory& inventory, const std::string& itemId);
  // Into the entry of the same id, or a new one.
  static void AddItem(std::vector<Item>& items, const std::string& itemId, std::int32_t count);
  static void AddItem(std::vector<ItemConfig>& items, const std::string& itemId, std::int32_t count);
  // Works for lists of Item and of ItemConfig: the list's own entry type decides which overload
  // with three arguments is called.
  template <class List>
  static void AddItem(List& items, const typename List::value_type& item) {
    AddItem(items, item.ItemId, item.Count);
  }
  // Ids that occur twice in the added list are summed: {a, 2} and {a, 3} put into an empty list
  // leave one entry a with 5.
  template <class List>
  static void AddItems(List& items, const List& added) {
    for (const auto& item : added)
      AddItem(items, item);
  }
};

class InventoryCoinsExtension {
 public:
  static constexpr const char* CoinsItemId = "item_coin";

  static std::int32_t GetCoins(const IInventory& inventory);
  static void AddCoins(IInventory& inventory, std::int32_t amount);
  static bool IsEnoughCoins(const IInventory& inventory, std::int32_t amount);
  static bool SpendCoins(IInventory& inventory, std::int32_t amount);  // false: not enough
};

class InventoryAdsExtension {
 public:
  // IsAnyNoAdsItem has its own list of these five ids; a new one must be added there too.
  static constexpr const char* ItemNoAds = "item_no_ads";
  static constexpr const char* ItemNoFooters = "item_no_footers";
  static constexpr const char* ItemNoMrecs = "item_no_mrecs";
  static constexpr const char* ItemNoInterstitials = "item_no_interstitials";
  static constexpr const char* ItemNoRewarded = "item_no_rewarded";

  static bool HasNoAdsItem(const IInventory& inventory);
  static bool HasNoFootersItem(const IInventory& inventory);
  static bool HasNoMrecsItem(const IInventory& inventory);
  static bool HasNoInterstitialsItem(const IInventory& inventory);
  static bool HasNoRewardedItem(const IInventory& inventory);
  static bool IsAnyNoAdsItem(const std::string& itemId);
  static bool IsAnyNoAdsItem(const std::vector<std::string>& itemIds);
};

}  // namespace Quillon

/*
 * Reads a hook's items from its settings, and on each Apply grants one of those whose count is 0,
 * leaving the choice to the derived class.
 */
#include "framework/storage/InventoryHookNotExist.h"

#include "framework/storage/DataCacheLite.h"
#include "framework/storage/InventoryExtensions.h"

namespace Quillon {

namespace {

struct HookData {
  std::vector<ItemConfig> Items;
};
BOOST_DESCRIBE_STRUCT(HookData, (), (Items))

}  // namespace

void InventoryHookNotExist::SetHookConfig(const HookConfig& config) {
  // Settings that can't be read give an empty list, and Apply then grants nothing.
  _items = DataCacheLite::Deserialize<HookData>(config.Data).value_or(HookData()).Items;
}

void InventoryHookNotExist::Apply(IInventory& inventory) {
  std::vector<ItemConfig> missing;
  for (const ItemConfig& item : _items) {
    if (!InventoryExtension::HasItem(inventory, item.ItemId)) missing.push_back(item);
  }
  // Choose may return a reference into this local list, as the list outlives the call.
  if (!missing.empty()) inventory.AddItemConfig(Choose(missing));
}

}  // namespace Quillon

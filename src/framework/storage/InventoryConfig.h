#pragma once

#include <vector>

#include "engine/storage/Json.h"
#include "framework/storage/IInventory.h"
#include "framework/storage/IInventoryHookHandler.h"

// Include this in source files only.

namespace Quillon {

struct ItemCapacityConfig {
  std::string ItemId;
  std::int32_t Capacity = 0;
};
BOOST_DESCRIBE_STRUCT(ItemCapacityConfig, (), (ItemId, Capacity))

// What the remote configuration says about the inventory.
struct InventoryConfig {
  std::vector<ItemConfig> InitialItems;  // granted once an installation
  std::vector<HookConfig> Hooks;
  std::vector<ItemCapacityConfig> Capacities;
};
BOOST_DESCRIBE_STRUCT(InventoryConfig, (), (InitialItems, Hooks, Capacities))

}  // namespace Quillon

// All members must be there. The kind's own settings may be any JSON; they are handed on as a text.
template <>
struct Engine::JsonForm<Quillon::HookConfig> {
  static JsonValue Write(const Quillon::HookConfig& config, const JsonStyle&);
  static void Read(const JsonValue& from, Quillon::HookConfig& to);
};

#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/base/Describe.h"
#include "framework/ModuleStatus.h"

namespace Quillon {

struct Item {
  std::string ItemId;
  std::int32_t Count = 0;
  bool operator==(const Item&) const = default;
};
BOOST_DESCRIBE_STRUCT(Item, (), (ItemId, Count))

// An item as the remote configuration grants it.
struct ItemConfig {
  std::string ItemId;
  std::int32_t Count = 1;
};
BOOST_DESCRIBE_STRUCT(ItemConfig, (), (ItemId, Count))

class IInventoryHookHandler;

// The framework's items, such as coins and "no ads"; they follow the player from device to device. An id with
// a hook is never kept itself: adding it grants what the hook chooses. An empty id or a negative count throws
// ArgumentError.
class IInventory {
 public:
  virtual ~IInventory() = default;

  Engine::CallbackList<> OnInventoryChanged;  // after each saved change
  Engine::CallbackList<const std::vector<Item>&> OnItemsAdded, OnItemsRemoved;

  virtual ModuleStatus Status() const = 0;
  virtual void AddItemConfig(const ItemConfig& itemConfig) = 0;
  virtual void AddItemConfigs(const std::vector<ItemConfig>& itemConfigs) = 0;  // one save, one event
  virtual void AddItem(const std::string& itemId, std::int32_t count) = 0;
  virtual void AddItems(const std::vector<Item>& items) = 0;
  virtual bool RemoveItem(const std::string& itemId, std::int32_t count) = 0;  // false: not enough there
  virtual void RemoveItems(const std::vector<Item>& items) = 0;
  virtual std::int32_t GetItemsCount(const std::string& itemId) const = 0;
  virtual std::int32_t GetItemsCapacity(const std::string& itemId) const = 0;
  virtual const std::vector<Item>& Items() const = 0;
  virtual bool IsHook(const std::string& itemId) const = 0;
  virtual IInventoryHookHandler* GetHookHandler(const std::string& itemId) const = 0;
};

}  // namespace Quillon

#pragma once

#include <vector>

#include "framework/storage/IInventory.h"
#include "framework/storage/IInventoryHookHandler.h"

namespace Quillon {

// Base of the hooks that grant one of some items that the inventory doesn't hold yet.
class InventoryHookNotExist : public IInventoryHookHandler {
 public:
  void SetHookConfig(const HookConfig& config) override;
  void Apply(IInventory& inventory) override;

 protected:
  virtual const ItemConfig& Choose(const std::vector<ItemConfig>& missing) const = 0;

 private:
  std::vector<ItemConfig> _items;
};

}  // namespace Quillon

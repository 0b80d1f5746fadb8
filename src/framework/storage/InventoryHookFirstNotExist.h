/*
 * Picks the missing item that the hook's settings name first, as the base class gathers them in
 * that order.
 */
#pragma once

#include "framework/storage/InventoryHookNotExist.h"

namespace Quillon {

class InventoryHookFirstNotExist final : public InventoryHookNotExist {
 public:
  static constexpr const char* Hook = "hook_first_not_exist";

 private:
  // Needs a list that isn't empty; Apply sees to that.
  const ItemConfig& Choose(const std::vector<ItemConfig>& missing) const override { return missing.front(); }
};

}  // namespace Quillon

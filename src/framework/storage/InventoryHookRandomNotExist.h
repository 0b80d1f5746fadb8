/*
 * Picks any one of the missing items at random, anew at each Apply.
 */
#pragma once

#include "engine/base/Random.h"
#include "framework/storage/InventoryHookNotExist.h"

namespace Quillon {

class InventoryHookRandomNotExist final : public InventoryHookNotExist {
 public:
  static constexpr const char* Hook = "hook_random_not_exist";

 private:
  const ItemConfig& Choose(const std::vector<ItemConfig>& missing) const override {
    // Relies on Range leaving out its upper end: with 3 missing items the index is 0, 1 or 2.
    return missing[Engine::Random::Range(0, static_cast<int>(missing.size()))];
  }
};

}  // namespace Quillon

#pragma once

#include <string>
#include <vector>

#include "engine/base/Describe.h"

namespace Metagame {

struct ItemUnlockProperty {
  std::string itemId;
  int unlockLevel = 0;
};
BOOST_DESCRIBE_STRUCT(ItemUnlockProperty, (), (itemId, unlockLevel))

// A designer record: the level from which each item can be used.
struct UnlockProperties {
  bool Enabled = true;
  std::vector<ItemUnlockProperty> itemUnlockProperties;

  // 0 for an item that isn't listed.
  int GetUnlockLevel(const std::string& itemId) const {
    for (const ItemUnlockProperty& item : itemUnlockProperties) {
      if (item.itemId == itemId) return item.unlockLevel;
    }
    return 0;
  }
};
BOOST_DESCRIBE_STRUCT(UnlockProperties, (), (Enabled, itemUnlockProperties))

}  // namespace Metagame

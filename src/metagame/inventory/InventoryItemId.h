#pragma once

#include <string>

#include "engine/base/Describe.h"
#include "engine/storage/Record.h"

namespace Metagame {

// A designer record by which rewards name an item. Compared by identity.
struct InventoryItemId {
  // The record's name is its id: "coins", "lives", "lives_unlimited".
  static Engine::Record<InventoryItemId> Named(const std::string& name);

  std::string ItemId;
  bool IsUnlimited = false;  // amounts are minutes of unlimited use
};
BOOST_DESCRIBE_STRUCT(InventoryItemId, (), (ItemId, IsUnlimited))

}  // namespace Metagame

#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "metagame/inventory/LivesBankInventoryItem.h"

namespace Screens {

using ReceivedLifeInfo = Metagame::ReceivedLife;

// The held lives in the order received. The inventory's item loads and stores them.
class LivesBankDataManager final : public Engine::Component {
 public:
  static Metagame::LivesBankInventoryItem& InventoryItem();

  const std::vector<ReceivedLifeInfo>& GetLivesHeld() const { return InventoryItem().GetHeldLives(); }
  void AddNewLife(const ReceivedLifeInfo& life);
  void RemoveLife(const ReceivedLifeInfo& life);  // the first equal one
};

}  // namespace Screens

#pragma once

#include "liveops/ChallengeDataManager.h"
#include "metagame/inventory/LivesBankInventoryItem.h"

namespace LiveOps {

using ReceivedLifeInfo = Metagame::ReceivedLife;

// The held lives in the order received. It has no key of its own: the inventory's item loads and stores them.
class LivesBankDataManager final : public ChallengeDataManager {
 public:
  static Metagame::LivesBankInventoryItem& InventoryItem();

  void Load() override {}
  void Save() override { InventoryItem().Save(); }

  const std::vector<ReceivedLifeInfo>& GetLivesHeld() const { return InventoryItem().GetHeldLives(); }
  void AddNewLife(const ReceivedLifeInfo& life);
  void RemoveLife(const ReceivedLifeInfo& life);  // the first equal one

 protected:
  std::string SaveKey() const override { return {}; }
  void Describe(SavedFields&) override {}
};

}  // namespace LiveOps

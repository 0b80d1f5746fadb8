/*
 * Changes the list of held lives directly inside the inventory item and saves after each change;
 * it keeps no copy of its own.
 */
#include "screens/lives/LivesBankDataManager.h"

#include <algorithm>

#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"

namespace Screens {

Metagame::LivesBankInventoryItem& LivesBankDataManager::InventoryItem() {
  // The cast to a reference throws if the item under this key has another type.
  return dynamic_cast<Metagame::LivesBankInventoryItem&>(
      Metagame::InventoryManager::Current()->Item(Metagame::ConstantsLWK::LIVES_BANK_KEY));
}

void LivesBankDataManager::AddNewLife(const ReceivedLifeInfo& life) {
  InventoryItem().GetHeldLives().push_back(life);
  InventoryItem().Save();
}

void LivesBankDataManager::RemoveLife(const ReceivedLifeInfo& life) {
  auto& held = InventoryItem().GetHeldLives();
  // Of two equal gifts one stays. A life that isn't found leaves the list as it was.
  if (const auto found = std::ranges::find(held, life); found != held.end()) held.erase(found);
  InventoryItem().Save();
}

}  // namespace Screens

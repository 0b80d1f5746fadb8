/*
 * Fetches the item id record of a given name from the engine's records.
 */
#include "metagame/inventory/InventoryItemId.h"

#include "engine/storage/Records.h"

namespace Metagame {

Engine::Record<InventoryItemId> InventoryItemId::Named(const std::string& name) {
  return Engine::Records::Get<InventoryItemId>(name);
}

}  // namespace Metagame

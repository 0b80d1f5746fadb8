#pragma once

#include <vector>

#include "engine/base/Describe.h"
#include "engine/storage/Record.h"

namespace Metagame {

class GameInventoryItem;

// A designer record: every item of the game.
struct InventoryItemsDatabase {
  std::vector<Engine::Record<GameInventoryItem>> AllInventoryItemsOfCurrentGame;
};
BOOST_DESCRIBE_STRUCT(InventoryItemsDatabase, (), (AllInventoryItemsOfCurrentGame))

}  // namespace Metagame

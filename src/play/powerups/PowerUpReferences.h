#pragma once

#include <string>

#include "metagame/config/Price.h"
#include "metagame/inventory/InventoryItemId.h"
#include "presentation/audio/GameAudioClip.h"
#include "store/StoreOpenOrigin.h"

namespace Metagame {
class GameInventoryItem;
}

namespace Play {

// A designer record: what a power-up's button stands for.
struct PowerUpReferences {
  std::string rewardedOrigin;  // names its video in analytics
  Engine::Record<Metagame::InventoryItemId> inventoryItemId;
  Engine::Record<Metagame::GameInventoryItem> gameInventoryItem;
  Metagame::Price coinsPurchaseValue = 100;
  bool canBeCanceled = false;  // it waits for a target
  Store::StoreOpenOrigin storeOpenOrigin = Store::StoreOpenOrigin::None;
  Presentation::GameAudioClip audioToBePlayed;
};
BOOST_DESCRIBE_STRUCT(PowerUpReferences, (),
                      (rewardedOrigin, inventoryItemId, gameInventoryItem, coinsPurchaseValue, canBeCanceled,
                       storeOpenOrigin, audioToBePlayed))

}  // namespace Play

#pragma once

#include <vector>

#include "metagame/collectables/CollectableGameplayData.h"

namespace Metagame {

// An event that places tokens in levels. It calls CollectablesManager::StartHandler and StopHandler when the
// hub's channels startCollectableHandlers and stopCollectableHandlers are raised.
class ICollectableHandler {
 public:
  virtual ~ICollectableHandler() = default;
  virtual Engine::Record<Collectable> GetCollectable() = 0;
  virtual void NotifyCollectableObtained(int amount, int iconVariationIndex) = 0;  // after a won level
  virtual std::vector<CollectableGameplayData> GetCollectablesGameplayData() = 0;
};

}  // namespace Metagame

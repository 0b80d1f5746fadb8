#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/ObjectTemplate.h"

namespace Loomwick::LWKPoolManager::Scripts {

// Marks an object that a pool has made.
class PooledObject final : public Engine::Component {
 public:
  Engine::ObjectTemplate OriginPrefab;
};

}  // namespace Loomwick::LWKPoolManager::Scripts

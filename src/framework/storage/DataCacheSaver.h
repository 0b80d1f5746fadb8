#pragma once

#include "engine/objects/Component.h"

namespace Quillon {

// Makes the data cache durable when the player leaves the game.
class DataCacheSaver final : public Engine::Component {
 public:
  static void CreateOrIgnore();
  void OnApplicationFocus(bool focus) override;
};

}  // namespace Quillon

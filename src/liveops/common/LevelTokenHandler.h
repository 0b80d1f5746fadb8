#pragma once

#include "metagame/collectables/ICollectableHandler.h"

namespace Engine {
class Component;
}

namespace LiveOps {

// The side of a controller that puts tokens into levels and is told which of them were won.
class LevelTokenHandler : public Metagame::ICollectableHandler {
 public:
  void StartHandler();
  void StopHandler();

 protected:
  void FollowLevels(Engine::Component& controller);  // once, with the object itself
  virtual bool HandlesTokens() const = 0;            // asked when a level opens, and again when it is won
};

}  // namespace LiveOps

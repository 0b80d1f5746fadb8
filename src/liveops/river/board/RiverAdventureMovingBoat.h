#pragma once

#include "liveops/river/board/RiverAdventureBot.h"
#include "liveops/river/board/RiverAdventureIsland.h"

namespace LiveOps {

// Takes those away who leave at a checkpoint.
class RiverAdventureMovingBoat final : public RiverAdventureIsland {
 public:
  Engine::Ref<Engine::SceneObject> boatEndPoint, boatToMove;

  void Moor(bool shown);
  Engine::Tween MoveBoat(RiverTokens bots);
};

}  // namespace LiveOps

#pragma once

#include <vector>

#include "engine/objects/Ref.h"
#include "engine/ui/Rectangle.h"

namespace LiveOps {

// The seats of an island or a boat. Where they are too few, tokens stand behind each other.
class RiverAdventureBotPlacementHandler final : public Engine::Component {
 public:
  std::vector<Engine::Ref<Engine::Rectangle>> listOfPositions;

  // The first is the player's alone, unless there is no other.
  Engine::SceneObject& SeatOnIsland(int token) const {
    const int shared = static_cast<int>(listOfPositions.size()) - 1;
    return listOfPositions.at(token == 0 || shared < 1 ? 0 : 1 + (token - 1) % shared)->Object();
  }
  Engine::SceneObject& SeatInBoat(int token) const {
    return listOfPositions.at(token % listOfPositions.size())->Object();
  }
};

}  // namespace LiveOps

#pragma once

#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "liveops/river/board/IslandAnimController.h"
#include "liveops/river/board/RiverAdventureBotPlacementHandler.h"

namespace LiveOps {

class RiverAdventureIsland : public Engine::Component {
 public:
  Engine::Ref<IslandAnimController> animator;     // may be absent
  Engine::Ref<Engine::SceneObject> islandObject;  // may be absent
  std::vector<Engine::Ref<Engine::SceneObject>> islandDeathPoints;
  Engine::Ref<RiverAdventureBotPlacementHandler> botPlacementHandler;
  Engine::Ref<Engine::SceneObject> spawnPoint;  // where its seats go

  RiverAdventureBotPlacementHandler& GetSpawnPoint() const { return *botPlacementHandler; }
  Engine::Vector3 DeathPoint(std::size_t token) const {  // in the world; they are taken in turn
    return islandDeathPoints.at(token % islandDeathPoints.size())->Position();
  }
  void ShowHide(bool show);
  void Sink();

  // For whoever lays the river out.
  void MakeBotPlacement(const Engine::ObjectTemplate& seats);
  void DeleteBotPlacement();
};

}  // namespace LiveOps

/*
 * Shows, surfaces and sinks one island, and makes or destroys the seats on it.
 */
#include "liveops/river/board/RiverAdventureIsland.h"

#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

void RiverAdventureIsland::ShowHide(bool show) {
  if (islandObject) islandObject->SetActive(show);
  if (show && animator && animator->isSinked) animator->Surface();
}

void RiverAdventureIsland::Sink() {
  if (!animator) return;
  Presentation::LwkAudioManager::Get()->RiverAdventureIslandOut();
  animator->Sink();
}

// The old seats go first, so an island never holds two sets.
void RiverAdventureIsland::MakeBotPlacement(const Engine::ObjectTemplate& seats) {
  DeleteBotPlacement();
  botPlacementHandler = Engine::Instantiate<RiverAdventureBotPlacementHandler>(seats, spawnPoint);
  botPlacementHandler->Object().SetLocalPosition({});
}

// The member is emptied before the seats are destroyed, so a second call finds nothing to do.
void RiverAdventureIsland::DeleteBotPlacement() {
  if (const auto seats = std::exchange(botPlacementHandler, {})) Engine::DestroyNow(&seats->Object());
}

}  // namespace LiveOps

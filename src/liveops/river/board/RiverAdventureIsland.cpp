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

}  // namespace LiveOps

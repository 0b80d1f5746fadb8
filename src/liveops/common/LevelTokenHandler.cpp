/*
 * Ties a controller to the two collectable channels of the hub. A start message registers this
 * object with the collectables manager only if it handles tokens at that moment; a stop message
 * takes it out without asking again, since the answer may have changed in between.
 */
#include "liveops/common/LevelTokenHandler.h"

#include "metagame/collectables/CollectablesManager.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"

namespace LiveOps {

void LevelTokenHandler::FollowLevels(Engine::Component& controller) {
  auto& channels = Metagame::HubChannels::Get();
  Metagame::Listen(channels.startCollectableHandlers, &controller, [this] { StartHandler(); });
  Metagame::Listen(channels.stopCollectableHandlers, &controller, [this] { StopHandler(); });
}

void LevelTokenHandler::StartHandler() {
  if (HandlesTokens()) Metagame::CollectablesManager::Get()->StartHandler(this);
}

void LevelTokenHandler::StopHandler() {
  Metagame::CollectablesManager::Get()->StopHandler(this);
}

}  // namespace LiveOps

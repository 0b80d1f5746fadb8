/*
 * Searches the scenes only while the kept reference is empty, so a miss isn't remembered and a
 * destroyed manager is looked for again.
 */
#include "core/events/BaseEventsManager.h"

#include "engine/base/Run.h"
#include "engine/objects/Scenes.h"

namespace LoomwickCommon::Events {

Engine::Ref<BaseEventsManager> BaseEventsManager::Get() {
  static Engine::RunLocal<Engine::Ref<BaseEventsManager>> instance;
  if (!*instance) {
    *instance = Engine::Scenes::Find<BaseEventsManager>();
  }
  return *instance;
}

}  // namespace LoomwickCommon::Events

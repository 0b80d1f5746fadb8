#include "core/bus/GlobalEventsDispatcher.h"

#include "core/bus/MonoEventsTracker.h"
#include "engine/objects/ObjectTemplate.h"

namespace QuillonCore::GlobalEvents {

void GlobalEventsDispatcher::AfterAssembliesLoaded() {
  auto& object = Engine::SceneObject::Make("MonoEventsTracker");
  object.Add<MonoEventsTracker>();
  Engine::KeepAcrossScenes(object);
}

}  // namespace QuillonCore::GlobalEvents

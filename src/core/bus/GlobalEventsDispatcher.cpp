/*
 * Makes the kept object whose MonoEventsTracker relays application events to the bus.
 */
#include "core/bus/GlobalEventsDispatcher.h"

#include "core/bus/MonoEventsTracker.h"
#include "engine/objects/ObjectTemplate.h"

namespace QuillonCore::GlobalEvents {

void GlobalEventsDispatcher::AfterAssembliesLoaded() {
  Engine::MakeKept<MonoEventsTracker>("MonoEventsTracker");
}

}  // namespace QuillonCore::GlobalEvents

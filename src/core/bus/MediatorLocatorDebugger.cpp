#include "core/bus/MediatorLocatorDebugger.h"

#include <memory>

#include "core/bus/MediatorLocator.h"
#include "engine/base/Run.h"

namespace QuillonCore {

namespace {

Engine::RunLocal<TypeMap<std::shared_ptr<MediatorEventCallTracker>>> trackers;

}  // namespace

void MediatorLocatorDebugger::SetupMediatorTrackers() {
  // A family that is registered again gets a new tracker in place of the old bus's.
  MediatorLocator::Locator().OnServiceRegistered.Add([](IMediator& bus) {
    (*trackers)[bus.MessagesType()] = std::make_shared<MediatorEventCallTracker>(bus);
  });
}

const MediatorEventCallTracker* MediatorLocatorDebugger::Find(const std::type_info& family) {
  auto* tracker = trackers->Find(family);
  return tracker ? tracker->get() : nullptr;
}

}  // namespace QuillonCore

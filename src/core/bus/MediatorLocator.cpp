/*
 * Holds the run's buses: a list that owns them, a locator that finds them by type and a cached
 * reference to the core bus.
 */
#include "core/bus/MediatorLocator.h"

#include "engine/base/Run.h"

namespace QuillonCore {

namespace {

struct Buses {
  std::vector<std::shared_ptr<IMediator>> all;
  ServiceLocator<IMediator> locator;
  Engine::Ref<Mediator<ICoreEvent>> core;
};
Engine::RunLocal<Buses> buses;

}  // namespace

Engine::Ref<Mediator<ICoreEvent>> MediatorLocator::CoreMediator() {
  auto& core = buses->core;
  // A failed lookup leaves the cache empty, so the next call tries again.
  if (!core) {
    core = Resolve<ICoreEvent>();
  }
  return core;
}

void MediatorLocator::RegisterCoreMediator() {
  TryRegister<ICoreEvent>(false, false);
}

ServiceLocator<IMediator>& MediatorLocator::Locator() {
  return buses->locator;
}

void MediatorLocator::Keep(std::shared_ptr<IMediator> bus) {
  buses->all.push_back(std::move(bus));
}

}  // namespace QuillonCore

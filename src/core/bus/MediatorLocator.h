#pragma once

#include <memory>

#include "core/bus/Mediator.h"
#include "core/bus/ServiceLocator.h"
#include "engine/objects/Ref.h"

namespace QuillonCore {

// The buses of the run, one a family. A bus lives as long as the run, also when it was removed from here.
class MediatorLocator {
 public:
  // The application-wide bus; absent until it is registered, then always the same.
  static Engine::Ref<Mediator<ICoreEvent>> CoreMediator();
  // Start-up step: code loaded.
  static void RegisterCoreMediator();

  template <class T>
  static Engine::Ref<Mediator<T>> Resolve() {
    return Locator().Resolve<Mediator<T>>();
  }
  // A bus that is there keeps its own history setting.
  template <class T>
  static Mediator<T>& ResolveOrRegister(bool trackHistory) {
    if (auto* bus = Locator().Resolve<Mediator<T>>()) {
      return *bus;
    }
    TryRegister<T>(true, trackHistory);
    return *Resolve<T>();
  }
  template <class T>
  static bool TryRegister(bool throwIfExists, bool trackHistory) {
    auto bus = std::make_shared<Mediator<T>>(trackHistory);
    Keep(bus);
    return Locator().TryRegister(bus.get(), throwIfExists);
  }
  template <class T>
  static void Remove() {
    Locator().Remove<Mediator<T>>();
  }

  static ServiceLocator<IMediator>& Locator();

 private:
  static void Keep(std::shared_ptr<IMediator> bus);
};

}  // namespace QuillonCore

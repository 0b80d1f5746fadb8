#pragma once

#include <concepts>
#include <memory>

#include "core/corelib/IServiceImplementation.h"
#include "core/utilities/TypeNames.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/objects/Ref.h"

namespace Corvanto::Core {

// The one place of a service. Once filled it is never emptied.
template <class ServiceT>
class ServiceImplementationHolder {
 public:
  static Engine::Ref<ServiceT> Implementation() { return *_implementation; }

  static void SetImplementation(ServiceT* value) {
    const Engine::Ref<ServiceT> previous = *_implementation;
    if (!value || previous == value) {
      return;
    }
    *_implementation = value;
    auto* removed = dynamic_cast<IServiceImplementation*>(previous.Get());
    if (removed) {
      removed->OnRemovedAsImplementation();
    }
    if (auto* set = dynamic_cast<IServiceImplementation*>(value)) {
      set->OnSetAsImplementation(removed);
    }
  }

 private:
  static inline Engine::RunLocal<Engine::Ref<ServiceT>> _implementation;
};

// Finds the implementation of a service, and brings a default one along that is made at first use:
//   using Clocks = ServiceProvider<IClock, DeviceClock>;
template <class ServiceT, std::derived_from<ServiceT> DefaultImplT>
class ServiceProvider {
 public:
  static Engine::Ref<ServiceT> Implementation() {
    DefaultImplementation();
    return ServiceImplementationHolder<ServiceT>::Implementation();
  }
  // nullptr: the default again.
  static void SetImplementation(ServiceT* value) {
    DefaultImplT* byDefault = DefaultImplementation();
    ServiceImplementationHolder<ServiceT>::SetImplementation(value ? value : byDefault);
  }
  static void ResetImplementation() { SetImplementation(nullptr); }

  // nullptr when the place was filled before the first use.
  static DefaultImplT* DefaultImplementation() {
    Default& state = *_default;
    if (!state.initialized) {
      state.initialized = true;
      Initialize(state);
    }
    return state.implementation.get();
  }

 private:
  struct Default {
    bool initialized = false;
    std::unique_ptr<DefaultImplT> implementation;
  };

  static void Initialize(Default& state) {
    if (ServiceImplementationHolder<ServiceT>::Implementation()) {
      Engine::Log::Warning("ServiceProvider - Duplicate initialization of the service " +
                           QuillonCore::Utilities::FullTypeName<ServiceT>() + "!");
      return;
    }
    state.implementation = std::make_unique<DefaultImplT>();
    ServiceImplementationHolder<ServiceT>::SetImplementation(state.implementation.get());
  }

  static inline Engine::RunLocal<Default> _default;
};

}  // namespace Corvanto::Core

#pragma once

#include <algorithm>
#include <concepts>

#include "core/bus/TypeMap.h"
#include "core/utilities/TypeNames.h"
#include "engine/base/Callback.h"
#include "engine/base/Errors.h"

namespace QuillonCore {

// Objects with a common base, found by their own type, a base or an interface. It does not own them.
template <class TService>
class ServiceLocator {
 public:
  Engine::CallbackList<TService&> OnServiceRegistered;

  // nullptr when there is none.
  template <std::derived_from<TService> T>
  T* Resolve() const {
    if (auto* exact = _registeredServices.Find(typeid(T))) {
      return static_cast<T*>(*exact);
    }
    for (const auto& [type, service] : _registeredServices) {
      if (T* found = dynamic_cast<T*>(service)) {
        return found;
      }
    }
    return nullptr;
  }

  // False, or an InvalidOperationError, when one of its type or of a derived type is there.
  template <std::derived_from<TService> T>
  bool TryRegister(T* instance, bool throwIfExists) {
    if (!instance) {
      throw Engine::ArgumentNullError("instance");
    }
    const std::type_info& type = typeid(*instance);
    const bool exists =
        std::any_of(_registeredServices.begin(), _registeredServices.end(), [&](const auto& entry) {
          return entry.first == &type || (std::is_polymorphic_v<TService> &&
                                          Utilities::IsOfType(entry.second, typeid(TService), type));
        });
    if (!exists) {
      RegisterOrReplace(instance);
    } else if (throwIfExists) {
      throw Engine::InvalidOperationError("Service of type " + Utilities::FullTypeName(type) +
                                          " has already been registered.");
    }
    return !exists;
  }

  template <std::derived_from<TService> T>
  void RegisterOrReplace(T* instance) {
    if (!instance) {
      throw Engine::ArgumentNullError("instance");
    }
    _registeredServices[typeid(*instance)] = instance;
    OnServiceRegistered(*instance);
  }

  // By its own type only.
  template <std::derived_from<TService> T>
  void Remove() {
    _registeredServices.Remove(typeid(T));
  }

 private:
  TypeMap<TService*> _registeredServices;
};

}  // namespace QuillonCore

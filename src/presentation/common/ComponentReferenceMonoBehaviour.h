#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"

namespace Loomwick::Utilities {

// A component that works on another one of its own object.
template <class T>
class ComponentReferenceMonoBehaviour : public Engine::Component {
 public:
  // Absent when the object has none.
  const Engine::Ref<T>& ReferenceComponent() const {
    if (!_referenceComponent) _referenceComponent = Get<T>();
    return _referenceComponent;
  }

 private:
  mutable Engine::Ref<T> _referenceComponent;
};

}  // namespace Loomwick::Utilities

#pragma once

#include "engine/objects/SceneObject.h"

namespace Quillon {

class PoolManagerExtensions {
 public:
  // The scene object itself, or the one that carries a component. Anything else throws ArgumentError.
  static Engine::SceneObject& GameObject(Engine::Mortal* object);

  // Added when there is none.
  template <class T>
  static T& TryGetSpecifiedComponent(Engine::SceneObject& object) {
    return object.GetOrAdd<T>();
  }
};

}  // namespace Quillon

#pragma once

#include "engine/objects/SceneObject.h"

namespace Corvanto::Core {

// The scene object that carries the core library's singletons; it survives scene loads.
class SingletonGameObject {
 public:
  static Engine::SceneObject& gameObject();
};

}  // namespace Corvanto::Core

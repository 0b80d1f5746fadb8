/*
 * Makes the object "Singletons" on first use and keeps it across scenes; if its reference has
 * become empty, the next call makes another.
 */
#include "core/corelib/SingletonGameObject.h"

#include "engine/base/Run.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"

namespace Corvanto::Core {

Engine::SceneObject& SingletonGameObject::gameObject() {
  static Engine::RunLocal<Engine::Ref<Engine::SceneObject>> object;
  if (!*object) {
    *object = Engine::SceneObject::Make("Singletons");
    Engine::KeepAcrossScenes(**object);
  }
  return **object;
}

}  // namespace Corvanto::Core

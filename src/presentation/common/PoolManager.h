/*
 * Hands out scene objects made from templates and takes them back for reuse. A public template
 * method gets an object from one of the private Take methods, puts it in place or turns it if
 * asked to, and lets As give the caller the type it wants. Return is the way back and accepts the
 * object or a component on it. The calls are static, while the pools are kept in the instance as
 * pairs of template and pool.
 */
#pragma once

#include <utility>
#include <vector>

#include "core/singletons/SingletonMonoBehaviour.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"
#include "presentation/common/ObjectPool.h"

namespace Loomwick::LWKPoolManager::Scripts {

// Keeps short-lived views for reuse, with one pool a template. The scene that shows them holds one:
//   auto& view = PoolManager::InstantiatePooledObject<RewardView>(prefabs.reward, &parent);  ...
//   PoolManager::Return(view);
class PoolManager final : public QuillonCore::Utilities::Singletons::SingletonMonoBehaviour<PoolManager> {
 public:
  // Active, where it was.
  template <class T = Engine::SceneObject>
  static T& InstantiatePooledObject(const Engine::ObjectTemplate& prefab) {
    return As<T>(Take(prefab));
  }
  // For the interface: in the middle of its anchors, scale 1.
  template <class T = Engine::SceneObject>
  static T& InstantiatePooledObject(const Engine::ObjectTemplate& prefab, Engine::SceneObject* newParent) {
    return As<T>(TakeForInterface(prefab, newParent));
  }
  // `position` is local to the parent. It is set after the take and so replaces the place that the
  // take gave.
  template <class T = Engine::SceneObject>
  static T& InstantiatePooledObject(const Engine::ObjectTemplate& prefab, Engine::Vector3 position,
                                    Engine::SceneObject* newParent) {
    Engine::SceneObject& object = TakeForInterface(prefab, newParent);
    object.SetLocalPosition(position);
    return As<T>(object);
  }
  // `rotation`: in the world, in degrees.
  template <class T = Engine::SceneObject>
  static T& InstantiatePooledObject(const Engine::ObjectTemplate& prefab, Engine::Vector3 position,
                                    float rotation, Engine::SceneObject* newParent) {
    Engine::SceneObject& object = TakeForInterface(prefab, newParent);
    object.SetLocalPosition(position);
    // Place and angle come after the take, since the take sets a layout of its own that would
    // otherwise win.
    object.SetAngle(rotation);
    return As<T>(object);
  }
  template <class T = Engine::SceneObject>
  static T& InstantiateWorldPooledObject(const Engine::ObjectTemplate& prefab,
                                         Engine::SceneObject* newParent) {
    return As<T>(TakeForWorld(prefab, newParent));
  }

  // What no pool has made is destroyed.
  static void Return(Engine::SceneObject& object);
  // The whole object goes back, not just the component, so the reference got from
  // InstantiatePooledObject can be passed here as it is.
  static void Return(Engine::Component& component) { Return(component.Object()); }
  static void ReturnAll(const Engine::ObjectTemplate& prefab);

 private:
  static Engine::SceneObject& Take(const Engine::ObjectTemplate& prefab);
  static Engine::SceneObject& TakeForInterface(const Engine::ObjectTemplate& prefab,
                                               Engine::SceneObject* parent);
  static Engine::SceneObject& TakeForWorld(const Engine::ObjectTemplate& prefab, Engine::SceneObject* parent);
  template <class T>
  static T& As(Engine::SceneObject& object) {
    // Decided when compiling: for the default T the other branch is dropped, so Need is never
    // instantiated with SceneObject, which is the object itself and not a component on it.
    if constexpr (std::is_same_v<T, Engine::SceneObject>) {
      return object;
    } else {
      return object.Need<T>();
    }
  }
  ObjectPool* Find(const Engine::ObjectTemplate& prefab) const;

  // A plain list asks for neither a hash nor an order of templates; a search has to walk it.
  std::vector<std::pair<Engine::ObjectTemplate, Engine::Ref<ObjectPool>>> _pools;
};

}  // namespace Loomwick::LWKPoolManager::Scripts

/*
 * Lends out copies of the template given to Setup, which must come before GetObject.
 * _pooledObjects holds the free ones, _createdObjects also those in use, which is how ReturnAll
 * reaches them.
 */
#include "presentation/common/ObjectPool.h"

#include <algorithm>

#include "engine/ui/Rectangle.h"
#include "presentation/common/PooledObject.h"

namespace Loomwick::LWKPoolManager::Scripts {

void ObjectPool::Setup(const Engine::ObjectTemplate& prefab) {
  _template = prefab;
}

Engine::SceneObject& ObjectPool::GetObject() {
  while (!_pooledObjects.empty()) {
    const Engine::Ref<Engine::SceneObject> oldest = _pooledObjects.front();
    _pooledObjects.pop_front();
    // An object destroyed while it was pooled leaves an empty reference; it is dropped and the
    // next one tried.
    if (oldest) {
      oldest->SetActive(true);
      return *oldest;
    }
  }
  Engine::SceneObject& object = Engine::Instantiate(_template);
  object.Add<PooledObject>().OriginPrefab = _template;
  _createdObjects.push_back(object);
  return object;
}

void ObjectPool::ReturnObject(Engine::SceneObject& object) {
  // Queued twice, one object would go to two takers. ReturnAll relies on this check, as it passes
  // free objects too.
  if (std::ranges::find(_pooledObjects, Engine::Ref(object)) != _pooledObjects.end()) {
    return;
  }
  object.SetActive(false);
  if (auto* box = object.Get<Engine::Rectangle>()) {
    box->SetSizeDelta(_template.Model().Need<Engine::Rectangle>().SizeDelta());
  }
  object.SetParent(&Object());
  _pooledObjects.push_back(object);
}

void ObjectPool::ReturnAll() {
  std::erase(_createdObjects, nullptr);
  for (const auto& object : _createdObjects) {
    ReturnObject(*object);
  }
}

}  // namespace Loomwick::LWKPoolManager::Scripts

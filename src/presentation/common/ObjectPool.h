#pragma once

#include <deque>
#include <vector>

#include "engine/objects/Component.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"

namespace Loomwick::LWKPoolManager::Scripts {

// The objects of one template, used again oldest first. Belongs to the PoolManager.
class ObjectPool final : public Engine::Component {
 public:
  void Setup(const Engine::ObjectTemplate& prefab);
  Engine::SceneObject& GetObject();
  void ReturnObject(Engine::SceneObject& object);
  void ReturnAll();

 private:
  Engine::ObjectTemplate _template;
  std::deque<Engine::Ref<Engine::SceneObject>> _pooledObjects;
  std::vector<Engine::Ref<Engine::SceneObject>> _createdObjects;
};

}  // namespace Loomwick::LWKPoolManager::Scripts

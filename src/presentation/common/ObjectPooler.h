#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"

namespace LoomwickCommon::PoolSystem {

// Keeps copies of one template. A copy is free while its own active flag is off: who switches it on takes it.
class ObjectPooler : public Engine::Component {
 public:
  struct PoolItem {
    Engine::ObjectTemplate objectToPool;
    int maxAmountToPool = 0;
    bool shouldExpand = false;
  };

  PoolItem itemToPool;
  Engine::Ref<Engine::SceneObject> pooledObjectsParent;
  bool overrideParent = false;  // uses the parent as it is set

  void OnCreate() override;

  // A free copy, still inactive; nullptr when there is none and it doesn't expand.
  Engine::SceneObject* GetPooledGameObject();
  template <class T>
  T* GetPooledGameObjectClass() {
    Engine::SceneObject* object = GetPooledGameObject();
    return object ? object->Get<T>() : nullptr;
  }
  void MoveBackToPool(Engine::SceneObject& object);
  void MoveAllBackToPool();

  const std::vector<Engine::Ref<Engine::SceneObject>>& PooledObjects() const { return _pooledObjects; }

 private:
  Engine::SceneObject& AddCopy();
  std::vector<Engine::Ref<Engine::SceneObject>> _pooledObjects;
};

}  // namespace LoomwickCommon::PoolSystem

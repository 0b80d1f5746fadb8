/*
 * Makes its copies on creation and keeps them in one list, whether free or taken. Getting a copy
 * doesn't reserve it: until the caller activates it, the next call can return the same one.
 */
#include "presentation/common/ObjectPooler.h"

namespace LoomwickCommon::PoolSystem {

void ObjectPooler::OnCreate() {
  if (!overrideParent && !pooledObjectsParent) {
    pooledObjectsParent = Object().AddChild("Pooled Objects");
  }
  for (int i = 0; i < itemToPool.maxAmountToPool; ++i) {
    AddCopy();
  }
}

Engine::SceneObject& ObjectPooler::AddCopy() {
  Engine::SceneObject& copy = Engine::Instantiate(itemToPool.objectToPool, pooledObjectsParent);
  copy.SetActive(false);
  _pooledObjects.push_back(copy);
  return copy;
}

Engine::SceneObject* ObjectPooler::GetPooledGameObject() {
  std::erase(_pooledObjects, nullptr);
  for (const auto& object : _pooledObjects) {
    if (!object->ActiveSelf()) {
      return object;
    }
  }
  // With shouldExpand, maxAmountToPool is only the starting number, and the added copies stay in
  // the pool.
  return itemToPool.shouldExpand ? &AddCopy() : nullptr;
}

void ObjectPooler::MoveBackToPool(Engine::SceneObject& object) {
  object.SetActive(false);
  object.SetParent(pooledObjectsParent, false);
  object.SetPosition({});
}

void ObjectPooler::MoveAllBackToPool() {
  // Destroyed copies go first, since the loop dereferences each entry.
  std::erase(_pooledObjects, nullptr);
  for (const auto& object : _pooledObjects) {
    MoveBackToPool(*object);
  }
}

}  // namespace LoomwickCommon::PoolSystem

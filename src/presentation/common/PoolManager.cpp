/*
 * Keeps an ObjectPool for each template, on child objects of the manager. Take finds the pool or
 * makes it on first use, and the two variants then place the object under a parent. Return finds
 * the way back through the template noted in PooledObject. Taking needs a living instance; Return
 * and ReturnAll also cope without one.
 */
#include "presentation/common/PoolManager.h"

#include <fmt/format.h>

#include "engine/ui/Rectangle.h"
#include "framework/Debug.h"
#include "presentation/common/PooledObject.h"

namespace Loomwick::LWKPoolManager::Scripts {

ObjectPool* PoolManager::Find(const Engine::ObjectTemplate& prefab) const {
  for (const auto& [origin, pool] : _pools) {
    // An entry whose pool has been destroyed is passed over, so the next Take adds a new pool for
    // that template.
    if (origin == prefab && pool) {
      return pool;
    }
  }
  return nullptr;
}

Engine::SceneObject& PoolManager::Take(const Engine::ObjectTemplate& prefab) {
  PoolManager& manager = *Instance();
  ObjectPool* pool = manager.Find(prefab);
  if (!pool) {
    pool = &manager.Object().AddChild("SubPool_" + prefab.Name()).Add<ObjectPool>();
    pool->Setup(prefab);
    manager._pools.emplace_back(prefab, *pool);
  }
  return pool->GetObject();
}

Engine::SceneObject& PoolManager::TakeForInterface(const Engine::ObjectTemplate& prefab,
                                                   Engine::SceneObject* parent) {
  Engine::SceneObject& object = Take(prefab);
  // The parent comes first, because the anchored position and local scale set below are relative
  // to it. A reused object may still carry the values of its last use.
  object.SetParent(parent);
  if (auto* box = object.Get<Engine::Rectangle>()) {
    box->SetAnchoredPosition({});
  }
  object.SetLocalScale(1);
  return object;
}

Engine::SceneObject& PoolManager::TakeForWorld(const Engine::ObjectTemplate& prefab,
                                               Engine::SceneObject* parent) {
  Engine::SceneObject& object = Take(prefab);
  object.SetParent(parent);
  object.SetLocalPosition({});
  object.SetLocalScale(1);
  return object;
}

void PoolManager::Return(Engine::SceneObject& object) {
  const auto* pooled = object.Get<PooledObject>();
  // Null without a PooledObject, without a manager, or when no pool is left for the template. In
  // each case the object is destroyed, so a caller can't count on it outliving Return.
  ObjectPool* pool = pooled && Instance() ? Instance()->Find(pooled->OriginPrefab) : nullptr;
  if (pool) {
    pool->ReturnObject(object);
    return;
  }
  Quillon::Debug::Log(
      fmt::format("[QHXPOOLER] Couldn't find pool for object {0} or {0} is not a pooled "
                  "object. So it will be destroyed instead.",
                  object.Name()));
  Engine::Destroy(&object);
}

void PoolManager::ReturnAll(const Engine::ObjectTemplate& prefab) {
  // With no manager or no pool this only logs; unlike Return, it destroys nothing.
  if (ObjectPool* pool = Instance() ? Instance()->Find(prefab) : nullptr) {
    pool->ReturnAll();
    return;
  }
  Quillon::Debug::Log("[QHXPOOLER] You are trying to pool everything of something that is not pooled.");
}

}  // namespace Loomwick::LWKPoolManager::Scripts

#include "core/utilities/GameObjectExtensions.h"

#include "engine/objects/Scenes.h"

namespace QuillonCore::Utilities::Extensions {

Engine::SceneObject* GameObjectExtensions::FindChildByName(Engine::SceneObject* gameObject,
                                                           std::string_view name) {
  if (!gameObject || name.empty()) {
    return nullptr;
  }
  if (gameObject->Name() == name) {
    return gameObject;
  }
  for (Engine::SceneObject* child : gameObject->Children()) {
    if (!child->IsActive()) {
      continue;
    }
    if (auto* found = FindChildByName(child, name)) {
      return found;
    }
  }
  return nullptr;
}

Engine::SceneObject* GameObjectExtensions::FindGameObjectByName(std::string_view name) {
  for (Engine::SceneObject* root : Engine::Scenes::AllRoots()) {
    if (!root->IsActive()) {
      continue;
    }
    if (auto* found = FindChildByName(root, name)) {
      return found;
    }
  }
  return nullptr;
}

}  // namespace QuillonCore::Utilities::Extensions

#pragma once

#include <string_view>

#include "engine/objects/SceneObject.h"

namespace QuillonCore::Utilities::Extensions {

// Look-up of scene objects; nullptr when there is none.
class GameObjectExtensions {
 public:
  template <class T>
  static T& GetOrAddComponent(Engine::SceneObject& gameObject) {
    return gameObject.GetOrAdd<T>();
  }
  // The object itself, or the first active one below it with exactly this name.
  static Engine::SceneObject* FindChildByName(Engine::SceneObject* gameObject, std::string_view name);
  // The first active one of all loaded scenes.
  static Engine::SceneObject* FindGameObjectByName(std::string_view name);
};

}  // namespace QuillonCore::Utilities::Extensions

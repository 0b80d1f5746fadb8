#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/flow/Task.h"
#include "engine/objects/SceneObject.h"

namespace Engine {

enum class LoadMode { Single, OnTop };

// The scenes of the run. A scene is a builder function by name; all its objects exist before the first wakes.
class Scenes {
 public:
  using Builder = std::function<void(SceneObject& (*make)(std::string name))>;

  // What the name builds. Each feature registers its own.
  static void Register(const std::string& name, Builder build);
  static bool IsRegistered(const std::string& name);

  static void Load(const std::string& name, LoadMode mode = LoadMode::Single);  // within this frame's end
  static Task<void> LoadAsync(std::string name,
                              LoadMode mode = LoadMode::Single);  // done: the scene has loaded

  static std::string Active();  // the scene that new top objects go to
  static std::vector<std::string> Loaded();
  static bool IsLoaded(const std::string& name);
  static std::vector<SceneObject*> AllRoots();  // kept objects included

  // After the created and enabled hooks of the scene, before its starts.
  static CallbackList<const std::string&, LoadMode>& SceneLoaded();

  // First in the loaded scenes, in the order of the tree.
  template <class T>
  static T* Find(bool includeInactive = false) {
    for (SceneObject* root : AllRoots()) {
      if (T* found = root->GetInChildren<T>(includeInactive)) {
        return found;
      }
    }
    return nullptr;
  }
  template <class T>
  static std::vector<T*> FindAll(bool includeInactive = false) {
    std::vector<T*> all;
    for (SceneObject* root : AllRoots()) {
      auto some = root->GetAllInChildren<T>(includeInactive);
      all.insert(all.end(), some.begin(), some.end());
    }
    return all;
  }
  // Active ones by name; by a path like "Canvas/Panel" also inactive ones below an active first.
  static SceneObject* FindObject(std::string_view name);
};

}  // namespace Engine

/*
 * Keeps the scene builders by name and turns calls about scenes into calls on the current World.
 * Loading is only asked for here: LoadAsync queues a request, and World::FinishLoading later looks
 * the builder up through SceneRegistry::Find, runs it and completes the task. The queries read the
 * World's scene list afresh at each call, so their results are snapshots.
 */
#include "engine/objects/Scenes.h"

#include <map>

#include "engine/base/Run.h"
#include "engine/objects/SceneRegistry.h"
#include "engine/objects/World.h"

namespace Engine {

namespace {

struct Registry {
  std::map<std::string, Scenes::Builder> builders;
};

RunLocal<Registry> registry;

// Depth first, an object before its children. An inactive object is skipped with its whole
// subtree.
SceneObject* FindBelow(const std::vector<SceneObject*>& objects, const auto& matches) {
  for (SceneObject* object : objects) {
    if (!object->IsActive()) {
      continue;
    }
    if (matches(*object)) {
      return object;
    }
    if (SceneObject* found = FindBelow(object->Children(), matches)) {
      return found;
    }
  }
  return nullptr;
}

}  // namespace

const Scenes::Builder& SceneRegistry::Find(const std::string& name) {
  auto found = registry->builders.find(name);
  if (found == registry->builders.end()) {
    throw ArgumentError("There is no scene '" + name + "'.");
  }
  return found->second;
}

std::vector<std::string> SceneRegistry::Names() {
  std::vector<std::string> names;
  for (const auto& [name, builder] : registry->builders)
    names.push_back(name);
  return names;
}

void Scenes::Register(const std::string& name, Builder build) {
  // A second builder under the same name replaces the first.
  registry->builders[name] = std::move(build);
}
bool Scenes::IsRegistered(const std::string& name) {
  return registry->builders.contains(name);
}

void Scenes::Load(const std::string& name, LoadMode mode) {
  // The error can be dropped here because FinishLoading has already logged it.
  LoadAsync(name, mode).Detach([](std::exception_ptr) {});
}

Task<void> Scenes::LoadAsync(std::string name, LoadMode mode) {
  TaskSource<void> loaded;
  // The name is not checked yet: an unknown one fails the task when the request is carried out.
  World::Current().Ask({std::move(name), mode, loaded});
  return loaded.Get();
}

std::string Scenes::Active() {
  return World::Current().ActiveScene().name;
}

std::vector<std::string> Scenes::Loaded() {
  std::vector<std::string> names;
  for (const Scene& scene : World::Current().AllScenes()) {
    if (!scene.name.empty()) {
      names.push_back(scene.name);
    }
  }
  return names;
}

bool Scenes::IsLoaded(const std::string& name) {
  return World::Current().FindScene(name) != nullptr;
}

std::vector<SceneObject*> Scenes::AllRoots() {
  std::vector<SceneObject*> all;
  for (const Scene& scene : World::Current().AllScenes()) {
    all.insert(all.end(), scene.roots.begin(), scene.roots.end());
  }
  return all;
}

CallbackList<const std::string&, LoadMode>& Scenes::SceneLoaded() {
  return World::Current().sceneLoaded;
}

SceneObject* Scenes::FindObject(std::string_view name) {
  const auto slash = name.find('/');
  const std::string_view first = name.substr(0, slash);
  // For "Canvas/Panel", first is "Canvas", and an active Canvas without a Panel is passed over so
  // that a later one can match. Without a slash, substr(0, npos) keeps the whole name.
  SceneObject* found = FindBelow(AllRoots(), [&](const SceneObject& object) {
    return object.Name() == first && (slash == name.npos || object.Find(name.substr(slash + 1)));
  });
  return found && slash != name.npos ? found->Find(name.substr(slash + 1)) : found;
}

}  // namespace Engine

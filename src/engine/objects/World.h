#pragma once

#include <array>
#include <list>
#include <string>
#include <vector>

#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"

namespace Engine {

struct Scene {
  std::string name;
  std::vector<SceneObject*> roots;
};

// All objects of the run: who is awake, who is called in a frame, who waits to be freed. Driven by the frame
// loop; game code uses SceneObject, ObjectTemplate.h and Scenes.
class World {
 public:
  World();
  ~World();
  static World& Current();

  // --- the frame ---
  void FixedUpdate();
  void Update();
  void LateUpdate();
  void DestroyDeferred();
  // Only when no code of any object is running.
  void FreeTheDead();

  void TellFocus(bool focus);
  void TellPause(bool paused);
  void TellQuit();

  // --- objects ---
  SceneObject& MakeRoot(std::string name, bool building = false);
  SceneObject& MakeChild(SceneObject& parent, std::string name);
  // For builders: it wakes with Wake().
  SceneObject& MakeSleeping(std::string name, SceneObject* parent);
  // Outside every scene; never wakes.
  SceneObject& MakeModel(std::string name);
  // The tree stands: wakes what is active.
  void Wake(SceneObject& root);
  void SetActive(SceneObject& object, bool active);
  void Refresh(SceneObject& object);  // after a change of the parent
  void Added(Component& component);
  void SetEnabled(Component& component, bool enabled);
  void DestroyNow(SceneObject& object);
  void DestroyNow(Component& component);
  void DestroyLater(LifeRef life, double when);
  void KeepAcrossScenes(SceneObject& object);
  void DestroyEverything();
  void FreeEverything();  // once no coroutine is left

  // --- scenes ---
  struct Request {
    std::string name;
    LoadMode mode = LoadMode::Single;
    TaskSource<void> loaded;
  };
  void Ask(Request request);
  void FinishLoading();
  const std::list<Scene>& AllScenes() const { return _scenes; }
  Scene* FindScene(const std::string& name);
  Scene& ActiveScene() { return *_active; }

  CallbackList<const std::string&, LoadMode> sceneLoaded;

 private:
  enum List { StartSteps, UpdateSteps, FixedSteps, LateSteps, ListCount };
  struct Deferred {
    LifeRef life;
    double when;
  };

  template <class Step>
  void Call(List list, Step step);
  template <class Tell>
  void TellAll(std::uint16_t hook, Tell tell);
  void EnlistSteps(Component& component);
  void Start(Component& component);
  void SwitchOn(Component& component);
  void SwitchOff(Component& component);
  void MarkActive(SceneObject& object, bool active);
  void WakeMarked(SceneObject& object);
  void EndBuilding(SceneObject& object);
  void CollectTree(SceneObject& object, std::vector<SceneObject*>& all);
  std::vector<Component*> ComponentsOf(SceneObject& root);
  void SayGoodbye(Component& component);
  void DestroyRoots(Scene& scene);
  void LoadNow(Request& request);

  std::list<Scene> _scenes;  // the first one holds kept objects and what is made before any scene
  Scene* _active = nullptr;
  std::array<std::vector<Component*>, ListCount> _lists;  // gaps are closed after each pass
  std::vector<Deferred> _deferred;
  std::vector<SceneObject*> _deadObjects;
  std::vector<std::unique_ptr<Component>> _deadComponents;
  std::vector<Request> _requests;
  Scene _models;
};

}  // namespace Engine

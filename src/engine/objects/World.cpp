/*
 * Runs the lives of scenes, objects and components. Refresh works out whether an object is active,
 * marks the tree and sends its components through SwitchOn or SwitchOff, which call the hooks and
 * keep the step lists that the frame methods go through. Destruction has two stages: DestroyNow
 * calls the last hooks and ends the lives, and FreeTheDead releases the memory later. Loads wait
 * in a queue until FinishLoading. Hooks can call back into all of this, so loops go by index or
 * over copies, and the flags that guard a hook are set before it runs.
 */
#include "engine/objects/World.h"

#include <algorithm>
#include <boost/core/demangle.hpp>

#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/objects/SceneRegistry.h"

namespace Engine {

namespace {

std::string Describe(const Component& component) {
  return boost::core::demangle(typeid(component).name()) + " on '" + component.Name() + "'";
}

// A step of a component that fails is logged with its text; the frame goes on.
template <class Step>
void Guarded(Component& component, Step step) {
  try {
    step(component);
  } catch (...) {
    Log::Exception(std::current_exception(), Describe(component));
  }
}

}  // namespace

World::World() {
  // The first scene is permanent: LoadNow stops at one scene left, and KeepAcrossScenes moves
  // objects here.
  _scenes.push_back({""});
  _active = &_scenes.front();
}

World::~World() = default;

World& World::Current() {
  static RunLocal<World> world;
  return world.Get();
}

// --- the frame ---

template <class Step>
void World::Call(List list, Step step) {
  auto& steps = _lists[list];
  const std::size_t count = steps.size();  // who joins during the pass waits for the next one
  bool gaps = false;
  for (std::size_t i = 0; i < count; ++i) {
    // Read by index each time, because an earlier step may have made the list grow or emptied this
    // slot through SwitchOff.
    if (Component* component = _lists[list][i]) {
      Guarded(*component, step);
    }
    // Looked at after the step, so a component that switched itself off counts too. A slot emptied
    // behind the loop may stay until the next pass, which skips and removes it.
    gaps |= !_lists[list][i];
  }
  if (gaps) {
    std::erase(steps, nullptr);
  }
}

void World::Update() {
  // Starts run first, and Start puts the component into its step lists, so it gets its first
  // Update in the same frame.
  Call(StartSteps, [this](Component& component) { Start(component); });
  Call(UpdateSteps, [](Component& component) { component.Update(); });
}

void World::FixedUpdate() {
  Call(FixedSteps, [](Component& component) { component.FixedUpdate(); });
}
void World::LateUpdate() {
  Call(LateSteps, [](Component& component) { component.LateUpdate(); });
}

void World::Start(Component& component) {
  // Empties the component's own slot so that it cannot start again; Call removes the gap after the
  // pass.
  std::replace(_lists[StartSteps].begin(), _lists[StartSteps].end(), &component,
               static_cast<Component*>(nullptr));
  component._started = true;
  // Enlisting comes before OnStart: if that hook disables the component, SwitchOff finds the new
  // entries and clears them.
  EnlistSteps(component);
  component.OnStart();
}

void World::EnlistSteps(Component& component) {
  for (auto [hook, list] : {std::pair{SceneObject::HookUpdate, UpdateSteps},
                            {SceneObject::HookFixed, FixedSteps},
                            {SceneObject::HookLate, LateSteps}}) {
    // With _hooks 5, which is HookUpdate 1 plus HookLate 4, a component joins UpdateSteps and
    // LateSteps but not FixedSteps, since 5 & 2 is 0.
    if (component._hooks & hook) {
      _lists[list].push_back(&component);
    }
  }
}

template <class Tell>
void World::TellAll(std::uint16_t hook, Tell tell) {
  // Gathered before anyone is told, because a hook may change the scenes or the tree. Only active
  // objects are searched, but a disabled component on one of them is told as well.
  std::vector<Component*> listeners;
  for (Scene& scene : _scenes) {
    for (SceneObject* root : scene.roots) {
      for (Component* component : root->GetAllInChildren<Component>()) {
        if (component->_hooks & hook) {
          listeners.push_back(component);
        }
      }
    }
  }
  for (Component* component : listeners) {
    if (!component->IsDestroyed() && component->_created) {
      Guarded(*component, tell);
    }
  }
}

void World::TellFocus(bool focus) {
  TellAll(SceneObject::HookFocus, [focus](Component& component) { component.OnApplicationFocus(focus); });
}
void World::TellPause(bool paused) {
  TellAll(SceneObject::HookPause, [paused](Component& component) { component.OnApplicationPause(paused); });
}
void World::TellQuit() {
  TellAll(SceneObject::HookQuit, [](Component& component) { component.OnApplicationQuit(); });
}

// --- waking ---

SceneObject& World::MakeRoot(std::string name, bool building) {
  auto* object = new SceneObject(std::move(name));
  object->_scene = _active;
  object->_building = building;
  // An object that is not being built is active from the start, so components added to it wake at
  // once through Added.
  object->_active = !building;
  _active->roots.push_back(object);
  return *object;
}

SceneObject& World::MakeChild(SceneObject& parent, std::string name) {
  if (parent.IsDestroyed()) {
    throw NullReferenceError("'" + parent.Name() + "' was destroyed.");
  }
  auto* object = new SceneObject(std::move(name));
  object->_scene = parent._scene;
  // Children of a tree under construction inherit its sleep, and EndBuilding later clears the flag
  // for all of them.
  object->_building = parent._building;
  object->_active = parent._active;
  object->_parent = &parent;
  parent._children.push_back(object);
  return *object;
}

SceneObject& World::MakeSleeping(std::string name, SceneObject* parent) {
  if (!parent) {
    return MakeRoot(std::move(name), true);
  }
  SceneObject& object = MakeChild(*parent, std::move(name));
  // Sleeps even below an active parent, until Wake is called on it.
  object._building = true;
  object._active = false;
  return object;
}

SceneObject& World::MakeModel(std::string name) {
  // MakeRoot puts new objects into _active, so _models takes that place for one call. The model is
  // thus listed outside _scenes and stays asleep.
  Scene* scene = std::exchange(_active, &_models);
  SceneObject& model = MakeRoot(std::move(name), true);
  _active = scene;
  return model;
}

void World::Wake(SceneObject& root) {
  // The flags of the whole tree must be cleared first: Refresh and MarkActive pass over objects
  // still being built, which would stay asleep.
  EndBuilding(root);
  Refresh(root);
}

void World::EndBuilding(SceneObject& object) {
  object._building = false;
  for (SceneObject* child : object._children) {
    EndBuilding(*child);
  }
}

void World::CollectTree(SceneObject& object, std::vector<SceneObject*>& all) {
  all.push_back(&object);
  for (SceneObject* child : object._children) {
    CollectTree(*child, all);
  }
}

void World::SetActive(SceneObject& object, bool active) {
  if (object._activeSelf == active) {
    return;
  }
  object._activeSelf = active;
  Refresh(object);
}

void World::Refresh(SceneObject& object) {
  // An object whose parent is inactive stays inactive even when _activeSelf is true; nothing
  // changes then and no hook runs.
  const bool active = !object._building && object._activeSelf && (!object._parent || object._parent->_active);
  if (object._active == active) {
    return;
  }
  // The whole tree is marked before the first hook runs, so hooks see the final state of every
  // object marked, not a half-switched tree.
  MarkActive(object, active);
  WakeMarked(object);
}

void World::MarkActive(SceneObject& object, bool active) {
  object._active = active;
  for (SceneObject* child : object._children) {
    // A child that is switched off itself or still being built is left out together with
    // everything below it.
    if (child->_activeSelf && !child->_building) {
      MarkActive(*child, active);
    }
  }
}

// As they stand now, parents first: hooks may change the tree while its components are told something.
std::vector<Component*> World::ComponentsOf(SceneObject& root) {
  std::vector<SceneObject*> tree;
  CollectTree(root, tree);
  std::vector<Component*> components;
  for (SceneObject* one : tree) {
    for (const auto& component : one->_components) {
      components.push_back(component.get());
    }
  }
  return components;
}

// Tells every component of the tree what its object's new state means for it.
void World::WakeMarked(SceneObject& object) {
  for (Component* component : ComponentsOf(object)) {
    if (!component->IsDestroyed()) {
      // The state is read at this moment, not when the list was made: if an earlier hook switched
      // the object off again, its remaining components are not enabled.
      component->_object->_active ? SwitchOn(*component) : SwitchOff(*component);
    }
  }
}

void World::Added(Component& component) {
  if (component._object->_active) {
    SwitchOn(component);
  }
}

void World::SetEnabled(Component& component, bool enabled) {
  component._enabled = enabled;
  // FreeTheDead can clear _object. On an inactive object only the wish is stored, and it takes
  // effect when the object wakes.
  if (component._object && component._object->_active) {
    enabled ? SwitchOn(component) : SwitchOff(component);
  }
}

void World::SwitchOn(Component& component) {
  // OnCreate runs once, on the first time the object is active, even if the component itself is
  // disabled.
  if (!component._created) {
    component._created = true;
    Guarded(component, [](Component& one) { one.OnCreate(); });
  }
  // OnCreate may have destroyed or disabled the component, or a nested call may have enabled it
  // already.
  if (component.IsDestroyed() || component._enabledNow || !component.IsActiveAndEnabled()) {
    return;
  }
  component._enabledNow = true;
  // A component that has started goes straight back to its step lists; others queue for OnStart
  // first.
  if (component._started) {
    EnlistSteps(component);
  } else {
    _lists[StartSteps].push_back(&component);
  }
  Guarded(component, [](Component& one) { one.OnEnable(); });
}

void World::SwitchOff(Component& component) {
  // Routines stop only when the object goes inactive; disabling just the component leaves them
  // running.
  if (!component._object->_active) {
    component.StopAllRoutines();
  }
  if (!component._enabledNow) {
    return;
  }
  component._enabledNow = false;
  // Slots are emptied, not erased, because Call may be going through the same list and its indexes
  // must keep their meaning.
  for (auto& steps : _lists) {
    auto found = std::find(steps.begin(), steps.end(), &component);
    if (found != steps.end()) {
      *found = nullptr;
    }
  }
  Guarded(component, [](Component& one) { one.OnDisable(); });
}

// --- destruction ---

void World::DestroyLater(LifeRef life, double when) {
  _deferred.push_back({std::move(life), when});
}

void World::DestroyDeferred() {
  // What is asked for meanwhile still goes in this frame.
  for (std::size_t i = 0; i < _deferred.size(); ++i) {
    // With when at 12.5 and Now at 12, the entry stays in the list for a later call.
    if (_deferred[i].when > Time::Now()) {
      continue;
    }
    // Moved out before anything is destroyed: a hook may call DestroyLater and make _deferred
    // reallocate. The emptied entry is what erase_if removes at the end.
    const LifeRef life = std::move(_deferred[i].life);
    _deferred[i].life = {};
    if (!life.Get() || !life.Lives()) {
      continue;
    }
    if (auto* object = dynamic_cast<SceneObject*>(life.Get()->object)) {
      DestroyNow(*object);
    } else if (auto* component = dynamic_cast<Component*>(life.Get()->object)) {
      DestroyNow(*component);
    }
  }
  std::erase_if(_deferred, [](const Deferred& one) { return !one.life.Get(); });
}

void World::DestroyNow(SceneObject& object) {
  if (object.IsDestroyed() || object._dying) {
    return;
  }
  object._dying = true;
  // Switching the object off first gives enabled components their OnDisable before any OnDestroy.
  object._activeSelf = false;
  Refresh(object);
  for (Component* component : ComponentsOf(object)) {
    // A hook may have moved an object out of this tree meanwhile; its components are spared.
    if (component->_object->IsChildOf(&object)) {
      SayGoodbye(*component);
    }
  }
  if (object.IsDestroyed()) {
    return;  // a hook destroyed it together with its parent
  }
  // What the hooks added goes too; what they took out of the tree stays.
  std::vector<SceneObject*> tree;
  CollectTree(object, tree);
  if (object._parent) {
    std::erase(object._parent->_children, &object);
    object._parent = nullptr;
  } else if (object._scene) {
    std::erase(object._scene->roots, &object);
  }
  for (SceneObject* one : tree) {
    one->EndLife();
  }
  // The objects keep their memory and their components until FreeTheDead, so pointers in loops
  // further up the call stack stay valid.
  _deadObjects.insert(_deadObjects.end(), tree.begin(), tree.end());
  for (Component* component : ComponentsOf(object)) {
    component->Die();
  }
}

void World::SayGoodbye(Component& component) {
  // Only a component that had OnCreate gets OnDestroy, and _dying keeps it to one call.
  if (component._created && !component._dying) {
    component._dying = true;
    Guarded(component, [](Component& dying) { dying.OnDestroy(); });
  }
}

void World::DestroyNow(Component& component) {
  if (component.IsDestroyed() || component._dying) {
    return;
  }
  SwitchOff(component);
  SayGoodbye(component);
  component.Die();
  SceneObject& object = *component._object;
  for (std::size_t i = 0; i < object._components.size(); ++i) {
    if (object._components[i].get() == &component) {
      // Ownership moves to the waiting list instead of ending here, since one of the component's
      // own methods may still be running.
      _deadComponents.push_back(std::move(object._components[i]));
      object._components.erase(object._components.begin() + i);
      return;
    }
  }
}

void World::FreeTheDead() {
  if (_deadObjects.empty() && _deadComponents.empty()) {
    return;
  }
  auto pinned = [](const Mortal& one) { return one.GetLife()->pins.load(std::memory_order_acquire) > 0; };
  std::vector<SceneObject*> objects;
  std::vector<std::unique_ptr<Component>> components;
  objects.swap(_deadObjects);
  components.swap(_deadComponents);
  for (SceneObject* object : objects) {
    // One pin, on the object or on any of its components, keeps the whole object for a later call.
    const bool stays =
        pinned(*object) || std::any_of(object->_components.begin(), object->_components.end(),
                                       [&](const auto& component) { return pinned(*component); });
    if (stays) {
      _deadObjects.push_back(object);
      continue;
    }
    // Such a component can be pinned and so outlive its object; its back pointer is cleared before
    // the object is deleted.
    for (const auto& component : components) {  // destroyed before its object, and perhaps still waiting
      if (component->_object == object) {
        component->_object = nullptr;
      }
    }
    delete object;
  }
  // Pinned components go back to the waiting list; the rest are freed when the local vector ends.
  for (auto& component : components) {
    if (pinned(*component)) {
      _deadComponents.push_back(std::move(component));
    }
  }
}

// Kept objects go last: those of the scenes still use them.
void World::DestroyEverything() {
  _active = &_scenes.front();  // for what hooks make meanwhile
  DestroyRoots(_models);
  for (auto scene = _scenes.rbegin(); scene != _scenes.rend(); ++scene) {
    DestroyRoots(*scene);
  }
}

void World::DestroyRoots(Scene& scene) {
  // The list is read again each round because hooks may add or remove roots.
  while (!scene.roots.empty()) {
    DestroyNow(*scene.roots.back());
  }
}

void World::FreeEverything() {
  // Pins are not looked at here, unlike in FreeTheDead.
  for (SceneObject* object : std::exchange(_deadObjects, {})) {
    delete object;
  }
  _deadComponents.clear();
}

// --- scenes ---

void World::KeepAcrossScenes(SceneObject& object) {
  // The whole tree moves, so keeping a child also keeps its root and siblings.
  SceneObject& root = object.Root();
  Scene& kept = _scenes.front();
  if (root._scene != &kept) {
    std::erase(root._scene->roots, &root);
    kept.roots.push_back(&root);
    root.SetScene(&kept);
  }
}

Scene* World::FindScene(const std::string& name) {
  for (Scene& scene : _scenes) {
    // The permanent first scene is never given out by name. Of several scenes with one name, the
    // earliest in the list is found.
    if (scene.name == name && &scene != &_scenes.front()) {
      return &scene;
    }
  }
  return nullptr;
}

void World::Ask(Request request) {
  _requests.push_back(std::move(request));
}

void World::FinishLoading() {
  std::vector<Request> requests;
  // Requests made by builders or hooks during loading land in the emptied queue and wait for the
  // next call.
  requests.swap(_requests);
  for (Request& request : requests) {
    try {
      LoadNow(request);
      request.loaded.Succeed();
    } catch (...) {
      Log::Exception(std::current_exception(), "scene '" + request.name + "'");
      request.loaded.Fail(std::current_exception());
    }
  }
}

void World::LoadNow(Request& request) {
  // Looked up before anything is torn down, so an unknown name leaves the present scenes as they
  // are.
  const Scenes::Builder& build = SceneRegistry::Find(request.name);
  if (request.mode == LoadMode::Single) {
    while (_scenes.size() > 1) {
      DestroyRoots(_scenes.back());
      // Taken before pop_back, as the address means nothing afterwards. With the first scene, A
      // and B loaded and A active, B goes without a change, then A goes and the first scene
      // becomes active.
      const bool wasActive = _active == &_scenes.back();
      _scenes.pop_back();
      if (wasActive) {
        _active = &_scenes.back();
      }
    }
  }
  Scene* before = _active;
  _scenes.push_back({request.name});
  Scene& scene = _scenes.back();
  // Makes the builder's roots land in the new scene, since MakeRoot uses _active.
  _active = &scene;
  try {
    build([](std::string name) -> SceneObject& { return World::Current().MakeRoot(std::move(name), true); });
  } catch (...) {
    // The new objects never woke, so no OnDestroy runs for them. In Single mode the earlier scenes
    // are already gone, and only the first remains.
    DestroyRoots(scene);
    _scenes.pop_back();
    _active = before;
    throw;
  }
  if (request.mode == LoadMode::OnTop) {
    // Set back before waking, so top objects made by the new scene's hooks go to the scene that
    // was active before.
    _active = before;
  }
  // Every object of the scene exists now; they wake in their order.
  const std::vector<SceneObject*> roots = scene.roots;
  std::vector<LifeRef> lives;
  for (SceneObject* root : roots) {
    lives.emplace_back(root->GetLife());
    EndBuilding(*root);
  }
  for (std::size_t i = 0; i < roots.size(); ++i) {
    if (lives[i].Lives()) {
      Refresh(*roots[i]);
    }
  }
  sceneLoaded.RaiseGuarded([](std::exception_ptr error) { Log::Exception(error, "scene loaded"); },
                           request.name, request.mode);
}

}  // namespace Engine

#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Life.h"
#include "engine/flow/Cancellation.h"
#include "engine/flow/Routine.h"

namespace Engine {

class SceneObject;

// What a scene object can do and know. Designer fields are public members with defaults: a template's builder
// sets them before the object wakes. Hooks are overridden as public methods; an override calls its base
// first. A hook that is not overridden costs nothing.
class Component : public Mortal {
 public:
  Component() = default;
  ~Component() override;

  // --- hooks, in their order ---
  virtual void OnAttached() {}  // as soon as it has an object, also inside a template's builder
  virtual void OnCreate() {}    // once, at the first activation of the object
  virtual void OnEnable() {}
  virtual void OnStart() {}      // once, before the first update; what a click makes starts in its frame
  virtual void FixedUpdate() {}  // every 0.02 s of game time
  virtual void Update() {}
  virtual void LateUpdate() {}
  virtual void OnDisable() {}
  virtual void OnDestroy() {}  // only if it was ever created
  virtual void OnApplicationFocus(bool /*focus*/) {}
  virtual void OnApplicationPause(bool /*paused*/) {}
  virtual void OnApplicationQuit() {}

  // The object that it sits on. Throws NullReferenceError when this component is destroyed.
  SceneObject& Object() const;
  const std::string& Name() const;

  // Its own switch. It works only while the object is active too.
  bool Enabled() const { return _enabled; }
  void SetEnabled(bool enabled);
  bool IsActiveAndEnabled() const;

  // Short forms of the object's search.
  template <class T>
  T* Get() const;
  template <class T>
  T& Need() const;
  template <class T>
  T& Add();

  // Runs a routine up to its first wait. It stops when the object is deactivated or the component destroyed.
  RoutineHandle StartRoutine(Routine routine);
  void StopRoutine(const RoutineHandle& handle);
  void StopAllRoutines();

  // Fires at the component's destruction.
  CancellationToken DestroyToken();

 private:
  friend class SceneObject;
  friend class World;

  struct Running;  // routines and the destruction token; made when first needed
  Running& GetRunning();
  void Die();

  SceneObject* _object = nullptr;
  std::shared_ptr<Running> _running;
  std::uint16_t _hooks = 0;
  bool _enabled = true;
  bool _created = false, _started = false, _enabledNow = false, _dying = false;
};

}  // namespace Engine

#include "engine/objects/SceneObject.h"

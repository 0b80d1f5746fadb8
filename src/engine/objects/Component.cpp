/*
 * Gives a component its link to the object and the world, its routines and a token for its
 * destruction. The last two share a Running that is made at first need; Die stops the routines,
 * ends the life and then cancels the token.
 */
#include "engine/objects/Component.h"

#include "engine/flow/RoutineState.h"
#include "engine/objects/World.h"

namespace Engine {

struct Component::Running {
  std::vector<std::shared_ptr<RoutineState>> routines;
  CancellationSource destroyed;
};

Component::~Component() = default;

SceneObject& Component::Object() const {
  if (IsDestroyed() || !_object) {
    throw NullReferenceError("The component was destroyed, or has no object yet.");
  }
  return *_object;
}

const std::string& Component::Name() const {
  static const std::string none;
  return _object ? _object->Name() : none;
}

void Component::SetEnabled(bool enabled) {
  if (_enabled != enabled) {
    World::Current().SetEnabled(*this, enabled);
  }
}

bool Component::IsActiveAndEnabled() const {
  return _enabled && _object && _object->IsActive() && !IsDestroyed();
}

Component::Running& Component::GetRunning() {
  if (!_running) {
    _running = std::make_shared<Running>();
  }
  return *_running;
}

RoutineHandle Component::StartRoutine(Routine routine) {
  if (!Object().IsActive()) {
    throw InvalidOperationError("A routine cannot start: '" + Name() + "' is inactive.");
  }
  auto state = std::make_shared<RoutineState>(std::move(routine), Name());
  auto& routines = GetRunning().routines;
  std::erase_if(routines, [](const auto& one) { return one->Ended(); });
  // Listed before its first step, so that StopAllRoutines finds it even when called from within
  // that step.
  routines.push_back(state);
  state->Start();
  return RoutineHandle(state);
}

void Component::StopRoutine(const RoutineHandle& handle) {
  handle.Stop();
}

void Component::StopAllRoutines() {
  if (_running) {
    // The list is emptied first, so a stop that starts or stops other routines doesn't disturb
    // this loop.
    for (auto& routine : std::exchange(_running->routines, {})) {
      routine->Stop();
    }
  }
}

CancellationToken Component::DestroyToken() {
  // Cancelled from the start: a source made now would get no cancel from a Die that has already
  // passed.
  if (IsDestroyed()) {
    CancellationSource over;
    over.Cancel();
    return over.Token();
  }
  return GetRunning().destroyed.Token();
}

void Component::Die() {
  StopAllRoutines();
  EndLife();
  if (_running) {
    _running->destroyed.Cancel();
  }
}

}  // namespace Engine

#pragma once

#include "core/events/GameEvent.h"
#include "engine/base/Callback.h"
#include "engine/objects/Component.h"

namespace LoomwickCommon::ScriptableEventSystem::Listeners {

// Runs a callback list whenever its channel is raised; scenes wire it. It listens while it is enabled.
// `E` is the channel's type, `UER` the list's.
template <class T, class E, class UER>
class GameEventListener : public Engine::Component, public IGameEventListener<T> {
 public:
  Engine::Ref<E> gameEvent;
  UER engineEventResponse;

  // On an enabled listener the new channel counts from the next enabling on.
  Engine::Ref<E> GameEvent() const { return gameEvent; }
  void SetGameEvent(Engine::Ref<E> channel) { gameEvent = std::move(channel); }
  UER& EngineEventResponse() { return engineEventResponse; }
  void SetEngineEventResponse(UER response) { engineEventResponse = std::move(response); }

  void OnEnable() override {
    _registeredOn = gameEvent;
    if (_registeredOn) {
      _registeredOn->RegisterListener(this);
    }
  }
  void OnDisable() override {
    if (_registeredOn) {
      _registeredOn->UnRegisterListener(this);
    }
    _registeredOn = nullptr;
  }

  std::string Name() const final { return Component::Name(); }
  void RaiseEvent(const T& item) final { engineEventResponse(item); }

 protected:
  GameEventListener() = default;

 private:
  Engine::Ref<E> _registeredOn;
};

}  // namespace LoomwickCommon::ScriptableEventSystem::Listeners

#pragma once

#include "core/events/GameEventTwoVars.h"
#include "engine/base/Callback.h"
#include "engine/objects/Component.h"

namespace LoomwickCommon::ScriptableEventSystem::Listeners {

// The same as GameEventListener for a channel with two values.
template <class T, class K, class E, class UER>
class GameEventListenerTwoVars : public Engine::Component, public IGameEventListenerTwoVars<T, K> {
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
  void RaiseEvent(const T& item1, const K& item2) final { engineEventResponse(item1, item2); }

 protected:
  GameEventListenerTwoVars() = default;

 private:
  Engine::Ref<E> _registeredOn;
};

}  // namespace LoomwickCommon::ScriptableEventSystem::Listeners

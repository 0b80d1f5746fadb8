#pragma once

#include <string>
#include <utility>

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"

namespace LoomwickCommon::ScriptableEventSystem::Listeners {

// Runs a callback list whenever its channel is raised; scenes wire it. It listens while it is enabled.
// `Listener` is the interface through which the channel calls it.
template <class Listener, class Channel, class Response>
class ChannelListener : public Engine::Component, public Listener {
 public:
  Engine::Ref<Channel> gameEvent;
  Response engineEventResponse;

  // On an enabled listener the new channel counts from the next enabling on.
  Engine::Ref<Channel> GameEvent() const { return gameEvent; }
  void SetGameEvent(Engine::Ref<Channel> channel) { gameEvent = std::move(channel); }
  Response& EngineEventResponse() { return engineEventResponse; }
  void SetEngineEventResponse(Response response) { engineEventResponse = std::move(response); }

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

 protected:
  ChannelListener() = default;

 private:
  Engine::Ref<Channel> _registeredOn;
};

}  // namespace LoomwickCommon::ScriptableEventSystem::Listeners

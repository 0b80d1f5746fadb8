#pragma once

#include "core/events/GameEvents.h"
#include "engine/objects/Component.h"

namespace LoomwickCommon::Events {

// The scene's switch for the player's input: everybody who must stop or go on listens to its two channels.
class BaseEventsManager : public Engine::Component {
 public:
  using SimpleEvent = ScriptableEventSystem::GameEvents::SimpleEvent;
  using Invoker = ScriptableEventSystem::Invoker;

  Engine::Ref<SimpleEvent> onEnableInput, onDisableInput;

  // The first active one in the loaded scenes; absent when there is none.
  static Engine::Ref<BaseEventsManager> Get();

  void OnDisableInput(Invoker invoker) { onDisableInput->Invoke(invoker); }
  void OnEnableInput(Invoker invoker) { onEnableInput->Invoke(invoker); }
};

}  // namespace LoomwickCommon::Events

#pragma once

#include <string>

#include "core/events/IGameEventListener.h"
#include "core/events/Invoker.h"
#include "core/events/ListenerSet.h"
#include "engine/base/Errors.h"

namespace LoomwickCommon::ScriptableEventSystem::GameEvents {

// A channel with two values. The oldest listener is served first. A failure ends the delivery and reaches the
// raiser, and so does a change of the listeners while they are served.
template <class T, class K>
class GameEventTwoVars : public Engine::Mortal {
 public:
  GameEventTwoVars() = default;
  explicit GameEventTwoVars(std::string name) : name(std::move(name)) {}

  std::string name;
  std::string description;  // for designers

  void RegisterListener(Listeners::IGameEventListenerTwoVars<T, K>* listener) { _listeners.Add(listener); }
  void UnRegisterListener(const Listeners::IGameEventListenerTwoVars<T, K>* listener) {
    _listeners.Remove(listener);
  }

  void Invoke(T item1, K item2, Invoker /*invoker*/) {
    const std::size_t changes = _listeners.Changes();
    for (std::size_t place = 0; place < _listeners.Places(); ++place) {
      if (auto listener = _listeners.At(place)) {
        listener->RaiseEvent(item1, item2);
        if (_listeners.Changes() != changes) {
          throw Engine::InvalidOperationError(
              "Collection was modified; enumeration operation may not execute.");
        }
      }
    }
  }

 private:
  ListenerSet<Listeners::IGameEventListenerTwoVars<T, K>> _listeners;
};

}  // namespace LoomwickCommon::ScriptableEventSystem::GameEvents

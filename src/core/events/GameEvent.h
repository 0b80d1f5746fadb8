#pragma once

#include <exception>
#include <string>

#include "core/events/IGameEventListener.h"
#include "core/events/Invoker.h"
#include "core/events/ListenerSet.h"
#include "core/utilities/ValueText.h"

namespace LoomwickCommon::ScriptableEventSystem::GameEvents {

void ReportFailure(const std::string& channel, const Invoker& invoker, const std::string& listener,
                   const std::string& item, std::exception_ptr cause);

// A channel with a name: whoever raises it and whoever listens know only the channel. The newest listener is
// served first; one that fails is reported and the others are still served.
template <class T>
class GameEvent : public Engine::Mortal {
 public:
  enum class LogColor { white = 0, red = 1, green = 2, yellow = 3, cyan = 4, magenta = 5 };

  GameEvent() = default;
  explicit GameEvent(std::string name) : name(std::move(name)) {}

  std::string name;
  std::string description;              // for designers
  LogColor logColor = LogColor::white;  // for designers

  void RegisterListener(Listeners::IGameEventListener<T>* listener) { _listeners.Add(listener); }
  void UnRegisterListener(const Listeners::IGameEventListener<T>* listener) { _listeners.Remove(listener); }

  void Invoke(T item, Invoker invoker) {
    std::vector<Engine::Ref<Listeners::IGameEventListener<T>>> served;
    for (std::size_t place = _listeners.Places(); place-- > 0;) {
      if (auto listener = _listeners.At(place)) {
        served.push_back(std::move(listener));
      }
    }
    for (const auto& listener : served) {
      if (!listener) {
        continue;  // destroyed by one before it
      }
      try {
        listener->RaiseEvent(item);
      } catch (...) {
        ReportFailure(name, invoker, listener ? listener->Name() : "",
                      QuillonCore::Utilities::ValueText(item), std::current_exception());
      }
    }
  }

 private:
  ListenerSet<Listeners::IGameEventListener<T>> _listeners;
};

}  // namespace LoomwickCommon::ScriptableEventSystem::GameEvents

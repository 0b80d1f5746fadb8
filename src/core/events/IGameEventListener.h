/*
 * The calls by which a channel reaches its listeners, with one value or two; items come by
 * constant reference and belong to the channel's Invoke, not to the listener.
 */
#pragma once

#include <string>

namespace LoomwickCommon::ScriptableEventSystem::Listeners {

template <class T>
class IGameEventListener {
 public:
  virtual ~IGameEventListener() = default;
  virtual std::string Name() const = 0;  // for error reports
  virtual void RaiseEvent(const T& item) = 0;
};

template <class T, class K>
class IGameEventListenerTwoVars {
 public:
  virtual ~IGameEventListenerTwoVars() = default;
  virtual std::string Name() const = 0;
  virtual void RaiseEvent(const T& item1, const K& item2) = 0;
};

}  // namespace LoomwickCommon::ScriptableEventSystem::Listeners

#pragma once

#include "core/events/ChannelListener.h"
#include "core/events/GameEvent.h"

namespace LoomwickCommon::ScriptableEventSystem::Listeners {

// The listener of a channel with one value.
template <class T, class Channel, class Response>
class GameEventListener : public ChannelListener<IGameEventListener<T>, Channel, Response> {
 public:
  void RaiseEvent(const T& item) final { this->engineEventResponse(item); }

 protected:
  GameEventListener() = default;
};

}  // namespace LoomwickCommon::ScriptableEventSystem::Listeners

/*
 * Joins the two-value listener interface to ChannelListener, which does the registering, and
 * passes both values on to the response in the order in which they were raised.
 */
#pragma once

#include "core/events/ChannelListener.h"
#include "core/events/GameEventTwoVars.h"

namespace LoomwickCommon::ScriptableEventSystem::Listeners {

// The listener of a channel with two values.
template <class T, class K, class Channel, class Response>
class GameEventListenerTwoVars : public ChannelListener<IGameEventListenerTwoVars<T, K>, Channel, Response> {
 public:
  void RaiseEvent(const T& item1, const K& item2) final { this->engineEventResponse(item1, item2); }

 protected:
  // Protected, so that scenes use a derived component with a fixed channel type.
  GameEventListenerTwoVars() = default;
};

}  // namespace LoomwickCommon::ScriptableEventSystem::Listeners

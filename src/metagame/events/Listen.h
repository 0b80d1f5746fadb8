#pragma once

#include <functional>
#include <type_traits>

#include "core/events/GameEventListeners.h"

namespace Metagame {

namespace GameEvents = LoomwickCommon::ScriptableEventSystem::GameEvents;
namespace Listeners = LoomwickCommon::ScriptableEventSystem::Listeners;

// The listener components of any channel, with one value or two.
template <class T>
struct ChannelListener final
    : Listeners::GameEventListener<T, GameEvents::GameEvent<T>, Engine::CallbackList<const T&>> {
  explicit ChannelListener(GameEvents::GameEvent<T>& channel) { this->gameEvent = &channel; }
};
template <class T, class K>
struct TwoVarsChannelListener final
    : Listeners::GameEventListenerTwoVars<T, K, GameEvents::GameEventTwoVars<T, K>,
                                          Engine::CallbackList<const T&, const K&>> {
  explicit TwoVarsChannelListener(GameEvents::GameEventTwoVars<T, K>& channel) { this->gameEvent = &channel; }
};

// A method of the owner or a lambda, which takes all of the channel's values or none.
template <class Owner, class Response, class... Values>
void Respond(Owner* owner, Response& response, const Values&... values) {
  if constexpr (std::is_invocable_v<Response&, Owner*, const Values&...>) {
    std::invoke(response, owner, values...);
  } else if constexpr (std::is_member_pointer_v<Response>) {
    std::invoke(response, owner);
  } else if constexpr (std::is_invocable_v<Response&, const Values&...>) {
    response(values...);
  } else {
    response();
  }
}
template <class Owner, class Response>
auto ChannelResponse(Owner* owner, Response response) {
  return [owner, response](const auto&... values) mutable { Respond(owner, response, values...); };
}

// Wires a channel to a component, in a template's builder or later:
//   Listen(HubChannels::Get().onShowSettings, &modal, &SettingsModal::Show);
//   Listen(inventory.Item("coins").OnItemAmountChanged, this, [this](int coins) { ... });
// It is heard while the object `on` is active; that is the owner's own unless another is named.
template <class T, class Owner, class Response>
void Listen(GameEvents::GameEvent<T>& channel, Owner* owner, Response response,
            Engine::SceneObject* on = nullptr) {
  Engine::SceneObject& object = on ? *on : owner->Object();
  object.Add<ChannelListener<T>>(channel).engineEventResponse.Add(owner, ChannelResponse(owner, response));
}
template <class T, class K, class Owner, class Response>
void Listen(GameEvents::GameEventTwoVars<T, K>& channel, Owner* owner, Response response,
            Engine::SceneObject* on = nullptr) {
  Engine::SceneObject& object = on ? *on : owner->Object();
  object.Add<TwoVarsChannelListener<T, K>>(channel).engineEventResponse.Add(owner,
                                                                            ChannelResponse(owner, response));
}

}  // namespace Metagame

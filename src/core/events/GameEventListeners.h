/*
 * Ties each channel type to a component that hands the channel's values to a callback list.
 * Enabling the component registers it on its channel; raising the channel then calls RaiseEvent,
 * which calls the list. The types given to a listener have to agree, or it doesn't compile: the
 * channel must accept listeners of the same item type, and the callback list must take that item.
 */
#pragma once

#include "core/events/GameEventListener.h"
#include "core/events/GameEventListenerTwoVars.h"
#include "core/events/GameEvents.h"
#include "engine/base/Callback.h"

namespace LoomwickCommon::ScriptableEventSystem::EngineEvents {

using EngineBoolEvent = Engine::CallbackList<bool>;
using EngineIntEvent = Engine::CallbackList<int>;
using EngineFloatEvent = Engine::CallbackList<float>;
using EngineStringEvent = Engine::CallbackList<const std::string&>;
using EngineDateTimeEvent = Engine::CallbackList<Engine::DateTime>;
using EngineDictionaryEvent = Engine::CallbackList<const Engine::JsonValue::Object&>;
using EngineVector2Event = Engine::CallbackList<Engine::Vector2>;
using EngineTransformEvent = Engine::CallbackList<const Engine::Ref<Engine::SceneObject>&>;
using EngineSimpleEvent = Engine::CallbackList<GameEvents::Void>;
using EngineFloatVector2Event = Engine::CallbackList<float, Engine::Vector2>;
using EngineIntIntEvent = Engine::CallbackList<int, int>;
using EngineTwoStringsEvent = Engine::CallbackList<const std::string&, const std::string&>;

}  // namespace LoomwickCommon::ScriptableEventSystem::EngineEvents

namespace LoomwickCommon::ScriptableEventSystem::Listeners {

using namespace EngineEvents;

// One listener component a channel type.

struct BoolEventListener : GameEventListener<bool, GameEvents::BoolEvent, EngineBoolEvent> {};
// With A, B and C registered in that order on a fresh channel, Invoke(5) reaches C, then B, then
// A.
struct IntEventListener : GameEventListener<int, GameEvents::IntEvent, EngineIntEvent> {};
struct FloatEventListener : GameEventListener<float, GameEvents::FloatEvent, EngineFloatEvent> {};
// The reference leads to the string that Invoke holds during delivery, so a callback that needs
// the text later has to copy it.
struct StringEventListener : GameEventListener<std::string, GameEvents::StringEvent, EngineStringEvent> {};
struct DateTimeEventListener
    : GameEventListener<Engine::DateTime, GameEvents::DateTimeEvent, EngineDateTimeEvent> {};
struct DictionaryEventListener
    : GameEventListener<Engine::JsonValue::Object, GameEvents::DictionaryEvent, EngineDictionaryEvent> {};
struct Vector2EventListener
    : GameEventListener<Engine::Vector2, GameEvents::Vector2Event, EngineVector2Event> {};
// If one listener destroys the object, the reference is empty for the listeners served after it.
struct TransformEventListener
    : GameEventListener<Engine::Ref<Engine::SceneObject>, GameEvents::TransformEvent, EngineTransformEvent> {
};
struct SimpleEventListener : GameEventListener<GameEvents::Void, GameEvents::SimpleEvent, EngineSimpleEvent> {
};

// Served oldest first, unlike the listeners above, and an exception that leaves RaiseEvent keeps
// the values from the later ones.
struct FloatVector2EventListener
    : GameEventListenerTwoVars<float, Engine::Vector2, GameEvents::FloatVector2Event,
                               EngineFloatVector2Event> {};
struct IntIntEventListener : GameEventListenerTwoVars<int, int, GameEvents::IntIntEvent, EngineIntIntEvent> {
};
// Both values are strings, so swapping them still compiles; callbacks get them in the order given
// to Invoke.
struct TwoStringsEventListener
    : GameEventListenerTwoVars<std::string, std::string, GameEvents::TwoStringsEvent, EngineTwoStringsEvent> {
};

}  // namespace LoomwickCommon::ScriptableEventSystem::Listeners

namespace LoomwickCommon::Events {

using EngineGenericModalEvent = Engine::CallbackList<const Panels::GenericModal&>;

struct GenericModalEventListener
    : ScriptableEventSystem::Listeners::GameEventListener<Panels::GenericModal, GenericModalEvent,
                                                          EngineGenericModalEvent> {};

}  // namespace LoomwickCommon::Events

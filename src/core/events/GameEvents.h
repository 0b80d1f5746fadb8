/*
 * Gives each kind of value its own channel type, which fixes what raisers pass and listeners
 * receive. The one-value types take their delivery from GameEvent, newest listener first and with
 * failures logged; the two-value ones take it from GameEventTwoVars, oldest first and with a
 * failure thrown to the raiser. The inherited constructors let each be made with a name.
 */
#pragma once

#include "core/events/GameEvent.h"
#include "core/events/GameEventTwoVars.h"
#include "engine/base/Math.h"
#include "engine/objects/SceneObject.h"
#include "engine/storage/JsonValue.h"
#include "engine/values/DateTime.h"

namespace LoomwickCommon::Panels {
struct GenericModal;
}

namespace LoomwickCommon::ScriptableEventSystem::GameEvents {

// The channels by what they carry. A further one is declared the same way, beside those who use it.

struct Void {};

struct BoolEvent : GameEvent<bool> {
  using GameEvent::GameEvent;
};
struct IntEvent : GameEvent<int> {
  using GameEvent::GameEvent;
};
struct FloatEvent : GameEvent<float> {
  using GameEvent::GameEvent;
};
struct StringEvent : GameEvent<std::string> {
  using GameEvent::GameEvent;
};
struct DateTimeEvent : GameEvent<Engine::DateTime> {
  using GameEvent::GameEvent;
};
struct DictionaryEvent : GameEvent<Engine::JsonValue::Object> {
  using GameEvent::GameEvent;
};
struct Vector2Event : GameEvent<Engine::Vector2> {
  using GameEvent::GameEvent;
};
struct TransformEvent : GameEvent<Engine::Ref<Engine::SceneObject>> {
  using GameEvent::GameEvent;
};

struct SimpleEvent : GameEvent<Void> {
  using GameEvent::GameEvent;
  // Hides the base's Invoke with two arguments, so raisers pass only themselves; listeners still
  // get an empty Void.
  void Invoke(Invoker invoker) { GameEvent::Invoke(Void{}, invoker); }
};

struct FloatVector2Event : GameEventTwoVars<float, Engine::Vector2> {
  using GameEventTwoVars::GameEventTwoVars;
};
struct IntIntEvent : GameEventTwoVars<int, int> {
  using GameEventTwoVars::GameEventTwoVars;
};
struct TwoStringsEvent : GameEventTwoVars<std::string, std::string> {
  using GameEventTwoVars::GameEventTwoVars;
};

}  // namespace LoomwickCommon::ScriptableEventSystem::GameEvents

namespace LoomwickCommon::Events {

// Invoke takes its item by value, so whoever raises this channel needs the full definition of
// GenericModal; the forward declaration is enough to name the channel.
struct GenericModalEvent : ScriptableEventSystem::GameEvents::GameEvent<Panels::GenericModal> {
  using GameEvent::GameEvent;
};

}  // namespace LoomwickCommon::Events

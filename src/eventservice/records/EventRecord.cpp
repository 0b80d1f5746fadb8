/*
 * Checks the fields of a record, turns them into JSON and hands them to the client. Values enter
 * through Slot::Set, either by assignment to a field or by name from TakeMembers; the sending
 * methods then call the virtual Fill, which ends by calling the send function it was given.
 */
#include "eventservice/records/EventRecord.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/corelib/Json.h"
#include "engine/values/Utf16.h"
#include "eventservice/client/Tervask.h"
#include "eventservice/client/TervaskLogger.h"

namespace EventService {

// An empty text never clears a field: after "a", setting "" keeps "a".
void EventRecord::Slot::Set(Engine::JsonValue given) {
  if (given.Is<std::string>() && given.AsText().empty()) {
    if (!isRequired) return;
    return Logger().Error(fmt::format(
        "Field '{}' is required, it cannot be set as empty string. Empty string values are omitted "
        "from transmission",
        name));
  }
  if (!value.IsNull()) Logger().Warning(fmt::format("Field '{}' was already set, overwriting", name));
  value = std::move(given);
}

void EventRecord::TakeMembers(const Engine::JsonValue::Object& members) {
  for (const auto& [name, value] : members) {
    // Compares with the declared name, such as "LevelIndex", not with the key "level_index" that
    // is sent.
    const auto slot = std::ranges::find(_slots, name, &Slot::name);
    if (slot == _slots.end()) {
      Logger().Error(fmt::format("Field '{}' is unknown to the event '{}'", name, _eventType));
    } else {
      slot->Set(value);
    }
  }
}

void EventRecord::Queue() {
  // Captures the type and not the record, because a Fill such as ClientInit's calls this after the
  // record may be gone.
  Fill([type = _eventType](const std::string& json) { Tervask::Instance().Queue(type, json); });
}

// The draw comes before Fill, so a record that is left out is neither checked nor logged about.
bool EventRecord::MaybeQueue(unsigned queuePercentage) {
  if (!Tervask::Instance().ShouldQueue(queuePercentage)) return false;
  Queue();
  return true;
}

void EventRecord::TransmitWithResponse(TransmitResponseCallback callback) {
  Fill([type = _eventType, callback](const std::string& json) {
    Tervask::Instance().TransmitWithResponse(type, json, callback);
  });
}

void EventRecord::Fill(Send send) {
  for (const Slot& slot : _slots) {
    // Faults are only logged. With a limit of 50, a text of 51 units gets a warning and is sent
    // uncut.
    if (slot.value.IsNull()) {
      if (slot.isRequired) Logger().Warning(fmt::format("Field '{}' is required but wasn't set", slot.name));
    } else if (slot.longest > 0 && Engine::Text::Utf16Length(slot.value.AsText()) > slot.longest) {
      Logger().Warning(fmt::format("Field '{}' is too big, maximum size is {}", slot.name, slot.longest));
    }
  }
  send(Serialize());
}

std::string EventRecord::Serialize() const {
  Engine::JsonValue::Object members;
  for (const Slot& slot : _slots) {
    // Unset fields are left out altogether, not written as null.
    if (!slot.value.IsNull()) members[slot.key] = slot.value;
  }
  return Corvanto::Core::Json::Serialize(std::move(members));
}

}  // namespace EventService

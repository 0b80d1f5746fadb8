#include "eventservice/records/EventRecord.h"

#include <fmt/format.h>

#include "core/corelib/Json.h"
#include "engine/values/Utf16.h"
#include "eventservice/client/Tervask.h"
#include "eventservice/client/TervaskLogger.h"

namespace EventService {

bool EventRecord::Slot::TrySet(Engine::JsonValue given) {
  if (given.Is<std::string>() && given.AsText().empty()) {
    if (!isRequired) return false;
    Logger().Error(fmt::format(
        "Field '{}' is required, it cannot be set as empty string. Empty string values are omitted "
        "from transmission",
        name));
    return false;
  }
  if (!value.IsNull()) Logger().Warning(fmt::format("Field '{}' was already set, overwriting", name));
  value = std::move(given);
  return true;
}

void EventRecord::Queue() {
  Fill([type = _eventType](const std::string& json) { Tervask::Instance().Queue(type, json); });
}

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
    if (!slot.value.IsNull()) members[slot.key] = slot.value;
  }
  return Corvanto::Core::Json::Serialize(std::move(members));
}

}  // namespace EventService

/*
 * Holds a named text value whose content is either a string or null, where null means that there
 * is no value.
 */
#include "eventservice/content/UserProperty.h"

#include "eventservice/client/TervaskLogger.h"

namespace EventService {

using Engine::JsonValue;

namespace {

// SetContent calls this only for what it refuses, so null and strings do not get here.
const char* KindOfValue(const JsonValue& value) {
  if (value.IsNumber()) return "number";
  if (value.Is<bool>()) return "boolean";
  return value.Is<JsonValue::List>() ? "list" : "object";
}

}  // namespace

UserProperty::UserProperty(std::string name, std::string value) : _name(std::move(name)) {
  _content = std::move(value);
}

std::optional<std::string> UserProperty::Value() const {
  if (_content.IsNull()) return std::nullopt;
  return _content.AsText();
}

JsonValue UserProperty::ToDictionary() const {
  return JsonValue::Object{{"type", TypeName}, {"name", _name}, {"value", _content}};
}

// A value of another kind is logged and dropped, and the earlier content stays.
void UserProperty::SetContent(JsonValue content) {
  if (!content.IsNull() && !content.Is<std::string>()) {
    Logger().Error(std::string("Incompatible UserProperty's content type: ") + KindOfValue(content));
    return;
  }
  _content = std::move(content);
}

}  // namespace EventService

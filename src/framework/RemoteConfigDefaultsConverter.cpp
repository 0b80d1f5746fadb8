/*
 * Turns a JSON object into the flat text map of remote defaults.
 */
#include "framework/RemoteConfigDefaultsConverter.h"

namespace Quillon {

using Engine::JsonValue;

void RemoteConfigDefaultsConverter::Read(const JsonValue& from, RemoteConfigDefaults& to) {
  if (!from.Is<JsonValue::Object>()) throw Engine::JsonError("Expected Dictionary in " + from.ToText());
  // Comes after the type check, so a wrong root leaves the old defaults untouched.
  to.Defaults.clear();
  for (const auto& [key, value] : from.AsObject())
    to.Defaults[key] = value.Is<std::string>() ? value.AsText() : value.ToText();
}

}  // namespace Quillon

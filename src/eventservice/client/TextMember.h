#pragma once

#include <optional>

#include "engine/storage/JsonValue.h"

namespace EventService {

// For JSON from outside: none when the member is missing or something else.
inline std::optional<std::string> TextMember(const Engine::JsonValue& object, const std::string& name) {
  const Engine::JsonValue* member = object.Find(name);
  if (!member || !member->Is<std::string>()) return std::nullopt;
  return member->AsText();
}

}  // namespace EventService

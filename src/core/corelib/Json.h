#pragma once

#include <string>
#include <string_view>

#include "engine/storage/JsonValue.h"

namespace Corvanto::Core {

// The compact JSON of the event service: ASCII only, and numbers as the service has always received them.
class Json {
 public:
  static std::string Serialize(const Engine::JsonValue& value);
  static Engine::JsonValue Deserialize(std::string_view text);  // throws JsonError
};

}  // namespace Corvanto::Core

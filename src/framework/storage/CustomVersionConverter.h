#pragma once

#include <optional>

#include "engine/storage/JsonValue.h"
#include "framework/storage/AppVersion.h"

// Include this in source files only.

namespace Quillon {

// Versions in records as "major.minor.build", or shorter. One number alone is a major version; more than
// three give none.
class CustomVersionConverter {
 public:
  static Engine::JsonValue Write(const std::optional<AppVersion>& version);
  static std::optional<AppVersion> Read(const Engine::JsonValue& value);  // throws JsonError
};

}  // namespace Quillon

#pragma once

#include <cstdint>
#include <string>

#include "engine/values/DateTime.h"
#include "framework/migration/MockiOSPrefsSystem.h"

namespace Quillon {

// The forms in which the earlier app saved times, and an example of what it saved.
class IosMigrationUtility {
 public:
  static Engine::DateTime ParseFromYyyyMmDd(const std::string& value);  // throws FormatError
  static Engine::DateTime ParseFrom1970(std::int64_t unixTimeStamp);    // seconds, UTC
  static MockiOSPrefsSystem::Data GetData();
};

}  // namespace Quillon

#pragma once

#include <cstdint>
#include <string>

#include "engine/values/DateTime.h"

namespace Quillon {

// The forms in which the earlier app saved times.
class IosMigrationUtility {
 public:
  static Engine::DateTime ParseFromYyyyMmDd(const std::string& value);  // throws FormatError
  static Engine::DateTime ParseFrom1970(std::int64_t unixTimeStamp);    // seconds, UTC
};

}  // namespace Quillon

#pragma once

#include <cstdint>

#include "engine/values/DateTime.h"

namespace Quillon {

// Between dates and whole seconds since 1970.
class TimeHelper {
 public:
  static Engine::DateTime ToDateTime(std::int64_t timestamp) {  // UTC
    return Engine::DateTime::UnixEpoch() + Engine::TimeSpan(timestamp * Engine::TimeSpan::TicksPerSecond);
  }
  static std::int64_t ToUnixTime(Engine::DateTime date) {
    return (date.ToUniversalTime() - Engine::DateTime::UnixEpoch()).Ticks() /
           Engine::TimeSpan::TicksPerSecond;
  }
};

}  // namespace Quillon

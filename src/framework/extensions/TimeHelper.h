#pragma once

#include <cstdint>

#include "engine/values/DateTime.h"

namespace Quillon {

// Between dates and whole seconds since 1970.
class TimeHelper {
 public:
  // UTC. Throws when there is no such date.
  static Engine::DateTime ToDateTime(std::int64_t timestamp) {
    return Engine::DateTime::UnixEpoch().AddSeconds(static_cast<double>(timestamp));
  }
  static std::int64_t ToUnixTime(Engine::DateTime date) {
    return (date.ToUniversalTime() - Engine::DateTime::UnixEpoch()).Ticks() /
           Engine::TimeSpan::TicksPerSecond;
  }
};

}  // namespace Quillon

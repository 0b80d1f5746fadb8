#pragma once

#include <algorithm>
#include <optional>

#include "engine/values/DateTime.h"

namespace EventService {

class EngagementClock {
 public:
  // Milliseconds since the last call; 0 at the first, and when the clock was set back.
  std::int64_t GetAndUpdate() {
    const Engine::DateTime now = Engine::DateTime::UtcNow();  // local time would jump with summer time
    const Engine::TimeSpan since = now - _last.value_or(now);
    _last = now;
    return std::max(std::int64_t{0}, since.Ticks() / Engine::TimeSpan::TicksPerMillisecond);
  }

 private:
  std::optional<Engine::DateTime> _last;
};

}  // namespace EventService

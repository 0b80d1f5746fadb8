#pragma once

#include <cstdint>
#include <optional>

#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"

namespace Metagame {

// The saved form of a persistent timer's period.
struct TimerRequestData {
  std::int64_t requestedDuration = 0;  // ticks
  std::int64_t requestedDate = 0;      // its start: the local time of that moment, in ticks
  int updateInterval = 0;              // seconds; 0: no updates
  bool elapseOffline = false;
  bool continueOnLoad = false;
  bool restartOnLoad = false;  // only stored
  // What that local time was ahead of UTC, in ticks; older records don't say, and take today's time zone.
  std::optional<std::int64_t> requestedOffset;
  // Its start in UTC ticks, while the clock is behind that moment and may be wrong.
  std::optional<std::int64_t> startAhead;

  Engine::TimeSpan RequestedDuration() const { return Engine::TimeSpan(requestedDuration); }
};
BOOST_DESCRIBE_STRUCT(TimerRequestData, (),
                      (requestedDuration, requestedDate, updateInterval, elapseOffline, continueOnLoad,
                       restartOnLoad, requestedOffset, startAhead))

}  // namespace Metagame

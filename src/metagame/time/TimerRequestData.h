#pragma once

#include <cstdint>

#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"

namespace Metagame {

// The saved form of a persistent timer's period.
struct TimerRequestData {
  std::int64_t requestedDuration = 0;  // ticks
  std::int64_t requestedDate = 0;      // its start: local time, in ticks
  int updateInterval = 0;              // seconds; 0: no updates
  bool elapseOffline = false;
  bool continueOnLoad = false;
  bool restartOnLoad = false;  // only stored

  Engine::DateTime RequestedDate() const { return Engine::DateTime(requestedDate); }
  Engine::TimeSpan RequestedDuration() const { return Engine::TimeSpan(requestedDuration); }
};
BOOST_DESCRIBE_STRUCT(TimerRequestData, (),
                      (requestedDuration, requestedDate, updateInterval, elapseOffline, continueOnLoad,
                       restartOnLoad))

}  // namespace Metagame

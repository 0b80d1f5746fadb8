/*
 * Measures one stretch of time and hands it out in milliseconds, stopping as it does so. The only
 * thing that changes is the optional starting moment, which is empty while the watch is stopped.
 */
#pragma once

#include <optional>

#include "engine/base/Time.h"
#include "engine/values/Rounding.h"

namespace EventService {

class Stopwatch {
 public:
  explicit Stopwatch(bool runsWhileAsleep = false) : _runsWhileAsleep(runsWhileAsleep) {}

  bool IsRunning() const { return _since.has_value(); }
  // A second Start keeps the first moment, so a running stretch isn't cut short.
  void Start() { _since = _since.value_or(Now()); }
  // Stops it, and answers the whole milliseconds that it has run.
  std::int64_t ReadAndReset() {
    // Without a Start the answer is 0.
    const double seconds = _since ? Now() - *_since : 0;
    _since.reset();
    return Engine::RoundToWhole<std::int64_t>(seconds * 1000);
  }

 private:
  double Now() const {
    Engine::Clock& clock = Engine::Clock::Current();
    return clock.SteadySeconds() + (_runsWhileAsleep ? clock.SecondsAsleep() : 0);
  }

  bool _runsWhileAsleep;  // the machine
  std::optional<double> _since;
};

}  // namespace EventService

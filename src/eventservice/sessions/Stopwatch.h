#pragma once

#include <optional>

#include "engine/base/Time.h"
#include "engine/values/Rounding.h"

namespace EventService {

class Stopwatch {
 public:
  bool IsRunning() const { return _since.has_value(); }
  void Start() { _since = _since.value_or(Now()); }
  // Stops it, and answers the whole milliseconds that it has run.
  std::int64_t ReadAndReset() {
    const double seconds = _since ? Now() - *_since : 0;
    _since.reset();
    return Engine::RoundToWhole<std::int64_t>(seconds * 1000);
  }

 private:
  static double Now() { return Engine::Clock::Current().SteadySeconds(); }

  std::optional<double> _since;
};

}  // namespace EventService

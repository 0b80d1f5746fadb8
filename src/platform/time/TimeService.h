#pragma once

#include "engine/flow/Task.h"
#include "engine/values/DateTime.h"

namespace Platform {

// Tells the time, whatever the device's clock says.
class TimeService {
 public:
  static TimeService& Current();
  virtual ~TimeService() = default;

  virtual Engine::Task<Engine::DateTime> UtcNow() = 0;  // an IoError when nobody can be reached
};

}  // namespace Platform

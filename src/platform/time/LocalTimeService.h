#pragma once

#include "platform/StandIn.h"
#include "platform/time/TimeService.h"

namespace Platform {

// Stands in for the servers that tell the time. The device's clock is all it has to go by, but it can be told
// how wrong that is.
class LocalTimeService final : public TimeService, public StandIn {
 public:
  static LocalTimeService& Get();
  LocalTimeService();

  std::atomic<double> deviceIsAhead{0};  // seconds

  Engine::Task<Engine::DateTime> UtcNow() override;
};

}  // namespace Platform

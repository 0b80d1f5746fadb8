#pragma once

#include "engine/base/Run.h"
#include "engine/values/DateTime.h"
#include "platform/StandIn.h"

namespace Platform {

// Stands in for the servers that tell the time: it answers with the device's clock.
class LocalTimeService final : public StandIn {
 public:
  static LocalTimeService& Get() {
    static Engine::RunLocal<LocalTimeService> service;
    return *service;
  }
  LocalTimeService() : StandIn("Time") {}

  Engine::Task<Engine::DateTime> UtcNow() {
    co_await AnswerOnline("UtcNow");
    co_return Engine::DateTime::UtcNow();
  }
};

}  // namespace Platform

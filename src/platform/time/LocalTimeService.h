#pragma once

#include "engine/base/Run.h"
#include "engine/storage/JsonValue.h"
#include "engine/values/DateTime.h"
#include "platform/StandIn.h"

namespace Platform {

// Stands in for the servers that tell the time. The device's clock is all it has to go by, but it can be told
// how wrong that is.
class LocalTimeService final : public StandIn {
 public:
  static LocalTimeService& Get() {
    static Engine::RunLocal<LocalTimeService> service;
    return *service;
  }
  LocalTimeService() : StandIn("Time") {
    if (const auto* given = Setting("deviceIsAhead")) deviceIsAhead = given->AsDouble();
  }

  std::atomic<double> deviceIsAhead{0};  // seconds

  Engine::Task<Engine::DateTime> UtcNow() {
    co_await AnswerOnline("UtcNow");
    co_return Engine::DateTime::UtcNow().AddSeconds(-deviceIsAhead);
  }
};

}  // namespace Platform

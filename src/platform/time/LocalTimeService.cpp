#include "platform/time/LocalTimeService.h"

#include "engine/base/Run.h"
#include "engine/storage/JsonValue.h"

namespace Platform {

TimeService& TimeService::Current() {
  return LocalTimeService::Get();
}

LocalTimeService& LocalTimeService::Get() {
  static Engine::RunLocal<LocalTimeService> service;
  return *service;
}

LocalTimeService::LocalTimeService() : StandIn("Time") {
  if (const auto* given = Setting("deviceIsAhead")) deviceIsAhead = given->AsDouble();
}

Engine::Task<Engine::DateTime> LocalTimeService::UtcNow() {
  co_await AnswerOnline("UtcNow");
  co_return Engine::DateTime::UtcNow().AddSeconds(-deviceIsAhead);
}

}  // namespace Platform

/*
 * Records the user, the user's properties and the events in memory. Each call here passes through
 * Take or Answer first, so one that throws there changes nothing.
 */
#include "platform/firebase/LocalAnalyticsService.h"

#include "engine/base/Run.h"
#include "platform/KeepLatest.h"

namespace Platform {

AnalyticsService& AnalyticsService::Current() {
  return LocalAnalyticsService::Instance();
}

LocalAnalyticsService& LocalAnalyticsService::Instance() {
  static Engine::RunLocal<LocalAnalyticsService> instance;
  return *instance;
}

void LocalAnalyticsService::SetUserId(const std::string& id) {
  Take("SetUserId");
  userId = id;
}

void LocalAnalyticsService::SetUserProperty(const std::string& name, const std::string& value) {
  Take("SetUserProperty");
  userProperties[name] = value;
}

void LocalAnalyticsService::LogEvent(const std::string& name, const EventParameters& parameters) {
  Take("LogEvent");
  // While collection is off the call still passes through Take; just the event is dropped.
  if (collects) KeepLatest(events, {name, parameters});
}

Engine::Task<std::string> LocalAnalyticsService::GetInstanceId() {
  co_await Answer("GetInstanceId");
  // The same identifier every time, whatever the user.
  co_return "local-analytics-instance";
}

}  // namespace Platform

/*
 * Implements analytics on top of EventStandIn, keeping state in public fields that can be
 * inspected directly.
 */
#pragma once

#include <map>

#include "platform/EventStandIn.h"
#include "platform/firebase/AnalyticsService.h"

namespace Platform {

class LocalAnalyticsService final : public AnalyticsService, public EventStandIn {
 public:
  static LocalAnalyticsService& Instance();
  LocalAnalyticsService() : EventStandIn("Analytics") {}

  // On from the start. Events dropped while it is off do not come back when it is turned on again.
  bool collects = true;
  std::string userId;
  std::map<std::string, std::string> userProperties;
  // Only stored; LogEvent does not look at it.
  Engine::TimeSpan sessionTimeout;

  void SetCollectionEnabled(bool enabled) override { collects = enabled; }
  void SetUserId(const std::string& id) override;
  void SetUserProperty(const std::string& name, const std::string& value) override;
  void SetSessionTimeout(Engine::TimeSpan timeout) override { sessionTimeout = timeout; }
  void LogEvent(const std::string& name, const EventParameters& parameters) override;
  Engine::Task<std::string> GetInstanceId() override;
};

}  // namespace Platform

#pragma once

#include "engine/flow/Task.h"
#include "engine/values/TimeSpan.h"
#include "platform/EventParameter.h"

namespace Platform {

// The hosted analytics. Every call may throw.
class AnalyticsService {
 public:
  static AnalyticsService& Current();
  virtual ~AnalyticsService() = default;

  virtual void SetCollectionEnabled(bool enabled) = 0;  // while it is off, events are thrown away
  virtual void SetUserId(const std::string& userId) = 0;
  virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;
  virtual void SetSessionTimeout(Engine::TimeSpan timeout) = 0;
  virtual void LogEvent(const std::string& name, const EventParameters& parameters) = 0;
  virtual Engine::Task<std::string> GetInstanceId() = 0;
};

}  // namespace Platform

/*
 * The contract for analytics that the start-up code and the senders of events share. An
 * implementation is given the core through Initialize and takes events and user properties through
 * the other calls.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/flow/Task.h"
#include "engine/values/TimeSpan.h"
#include "framework/firebase/Parameter.h"

namespace Quillon {

class IFirebaseCore;

// Analytics events and user properties. The calls that return a task wait until the service is ready.
class IFirebaseAnalytics {
 public:
  virtual ~IFirebaseAnalytics() = default;
  virtual Engine::Task<void> Initialize(IFirebaseCore& firebaseCore) = 0;
  virtual void LogEvent(const std::string& eventName, const std::vector<Parameter>& parameters) = 0;
  // Text and parameters come by value, so that a task that waits holds its own copies and not
  // references to something the caller may already have dropped.
  virtual Engine::Task<void> LogEventAsync(std::string eventName, std::vector<Parameter> parameters) = 0;
  virtual Engine::Task<void> SetAnalyticsCollectionEnabledAsync(bool enabled) = 0;
  virtual Engine::Task<void> SetUserPropertyAsync(std::string name, std::string property) = 0;
  virtual Engine::Task<void> SetUserIdAsync(std::string userId) = 0;
  virtual Engine::Task<void> SetSessionTimeoutDurationAsync(Engine::TimeSpan timeSpan) = 0;
  virtual Engine::Task<std::string> GetAnalyticsInstanceIdAsync() = 0;
  virtual bool IsReady() const = 0;
};

}  // namespace Quillon

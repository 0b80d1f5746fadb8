#pragma once

#include <exception>
#include <string>

#include "engine/flow/Task.h"

namespace Quillon {

class IFirebaseCore;

// Crash reporting for everyone: each call waits until the service is ready. Nobody needs to wait for it:
//   Firebase::Crashlytics().LogAsync("Store opened");
class IFirebaseCrashlytics {
 public:
  virtual ~IFirebaseCrashlytics() = default;
  virtual bool IsReady() const = 0;
  virtual Engine::Task<void> InitializeAsync(IFirebaseCore& firebaseCore) = 0;
  virtual Engine::Task<void> LogAsync(std::string message) = 0;
  virtual Engine::Task<void> LogExceptionAsync(std::exception_ptr exception) = 0;
  virtual Engine::Task<void> SetUserIdAsync(std::string identifier) = 0;
};

}  // namespace Quillon

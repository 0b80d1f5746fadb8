#pragma once

#include "framework/firebase/IFirebaseCrashlytics.h"

namespace Analytics {

// Crash reporting. It collects once the terms are accepted, in the United States from the start, and only
// while the player consents to advertisements.
class FirebaseCrashlytics final : public Quillon::IFirebaseCrashlytics {
 public:
  static FirebaseCrashlytics& Instance();
  static void UpdateConsent();

  bool IsReady() const override;
  Engine::Task<void> InitializeAsync(Quillon::IFirebaseCore& firebaseCore) override;
  Engine::Task<void> LogAsync(std::string message) override;
  Engine::Task<void> LogExceptionAsync(std::exception_ptr exception) override;
  Engine::Task<void> SetUserIdAsync(std::string identifier) override;
  Engine::Task<void> SetCustomKeyAsync(std::string key, std::string value);

 private:
  std::atomic<const Quillon::IFirebaseCore*> _firebaseCore{nullptr};  // other threads log, too
};

}  // namespace Analytics

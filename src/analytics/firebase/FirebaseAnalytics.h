#pragma once

#include "framework/firebase/IFirebaseAnalytics.h"

namespace Analytics {

// The terms are accepted, or the player is in the United States.
bool MayCollectAtStart();

// The hosted analytics, under the rule of consent. It checks no names: the provider does.
class FirebaseAnalytics final : public Quillon::IFirebaseAnalytics {
 public:
  static constexpr const char *SignUpMethodProperty = "sign_up_method", *SignUpMethod = "Google";

  static FirebaseAnalytics& Instance();

  bool IsReady() const override;
  int EventsSentCount() const { return _eventsSentCount; }

  Engine::Task<void> Initialize(Quillon::IFirebaseCore& firebaseCore) override;
  void LogEvent(const std::string& eventName, const std::vector<Quillon::Parameter>& parameters) override;
  Engine::Task<void> LogEventAsync(std::string eventName,
                                   std::vector<Quillon::Parameter> parameters) override;
  Engine::Task<void> SetAnalyticsCollectionEnabledAsync(bool enabled) override;
  Engine::Task<void> SetUserPropertyAsync(std::string name, std::string property) override;
  Engine::Task<void> SetUserIdAsync(std::string userId) override;
  Engine::Task<void> SetSessionTimeoutDurationAsync(Engine::TimeSpan timeSpan) override;
  Engine::Task<std::string> GetAnalyticsInstanceIdAsync() override;

 private:
  const Quillon::IFirebaseCore* _firebaseCore = nullptr;
  int _eventsSentCount = 0;
};

}  // namespace Analytics

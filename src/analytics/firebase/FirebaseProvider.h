#pragma once

#include "analytics/core/IProvider.h"
#include "framework/firebase/IFirebaseAnalytics.h"

namespace Analytics {

// Repairs names and values where it can; what still breaks a rule of the service is reported and dropped.
class FirebaseProvider final : public IProvider {
 public:
  explicit FirebaseProvider(Quillon::IFirebaseAnalytics& firebaseAnalytics)
      : _firebaseAnalytics(firebaseAnalytics) {}

  Quillon::ModuleStatus Status() const override { return _status; }
  ProviderTypes ProviderType() const override { return ProviderTypes::Firebase; }
  int EventsSentCount() const override { return _eventsSentCount; }
  void Initialize(const std::string& userId) override;
  void SetUserProperty(const std::string& id, const std::string& value) override;
  void SendEvent(const std::string& group, const std::string& eventName, Parameters& parameters) override;

  static std::string ReplaceInvalidCharacters(std::string text);

 private:
  static bool Repair(const std::string& eventName, Parameter& parameter);  // false: it can't be sent

  Quillon::IFirebaseAnalytics& _firebaseAnalytics;
  Quillon::ModuleStatus _status = Quillon::ModuleStatus::WaitingInitialization;
  int _eventsSentCount = 0;
};

}  // namespace Analytics

#pragma once

#include "analytics/attribution/IAppsFlyerManager.h"
#include "analytics/core/IProvider.h"
#include "framework/firebase/IFirebaseAnalytics.h"

namespace Analytics {

// Events for the attribution service, with every value as text. Once an installation it also tells that
// service under which id the hosted analytics knows the player.
class AppsflyerProvider final : public IProvider {
 public:
  static constexpr const char* AppsFlyerAppInstanceId = "app_instance_id";
  static constexpr const char* OneTimeSendKey = "AppsflyerLogin_OneTimeSend";

  AppsflyerProvider(IAppsFlyerManager& appsflyerManager, Quillon::IFirebaseAnalytics& firebaseAnalytics);

  Quillon::ModuleStatus Status() const override { return _status; }
  ProviderTypes ProviderType() const override { return ProviderTypes::Appsflyer; }
  int EventsSentCount() const override { return _eventsSentCount; }
  void Initialize(const std::string&) override { _status = Quillon::ModuleStatus::Ready; }
  void SetUserProperty(const std::string&, const std::string&) override {}  // the service has none
  void SendEvent(const std::string& group, const std::string& eventName, Parameters& parameters) override;

 private:
  Engine::Task<void> SendLoginOnce(Quillon::IFirebaseAnalytics& firebaseAnalytics);

  IAppsFlyerManager& _appsflyerManager;
  Quillon::ModuleStatus _status = Quillon::ModuleStatus::WaitingInitialization;
  int _eventsSentCount = 0;
};

}  // namespace Analytics

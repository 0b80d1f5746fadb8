/*
 * Declares the manager behind the attribution interface, and the remote record that steers it.
 * Init can be called without an object and reaches the shared one through Instance.
 */
#pragma once

#include "analytics/attribution/IAppsFlyerManager.h"
#include "engine/base/Describe.h"

namespace Analytics {

struct AppsFlyerManagerRemoteConfig {
  static constexpr const char* RemoteConfigKey = "appsflyer_events";
  bool ShouldLogAdRevenue = true;
};
// Lists the members for reflection; a new field must be added here too, or code that goes by this
// description won't see it.
BOOST_DESCRIBE_STRUCT(AppsFlyerManagerRemoteConfig, (), (ShouldLogAdRevenue))

class AppsFlyerManager final : public IAppsFlyerManager {
 public:
  static IAppsFlyerManager& Instance();
  // Start-up step: after the first scene. The service sends nothing until the terms are accepted.
  static void Init();

  void SendEvent(const std::string& eventName, Platform::TextMap parameters) override;
  void SetCustomerUserId(const std::string& id) override;
  void LogAdRevenue(const Platform::AdRevenueData& adRevenueData,
                    Platform::TextMap additionalParameters) override;
  Engine::Task<void> InitAsync() override;

 private:
  static void StartService();
  void ApplyRemoteConfig();

  // Applies until the first remote record is read, so early ad revenue is logged.
  bool _shouldLogAdRevenue = true;
};

}  // namespace Analytics

#pragma once

#include <string>

#include "engine/flow/Task.h"

namespace Quillon {
class IEventManager;
class IFirebaseAnalytics;
class IRemoteConfig;
}  // namespace Quillon
namespace QuillonCore {
struct AppsFlyerConversionData;
}

namespace Analytics {

// Remote settings may differ by the campaign that brought a player, so with a network the first fetch is held
// back until the hosted service knows the player's category, or until that has taken too long once.
class AppsflyerRemoteConfigMediator {
 public:
  static constexpr const char* SetupPrefsKey = "appsflyer-rc-setup";        // the service knows the category
  static constexpr const char* CampaignPrefsKey = "appsflyer-rc-campaign";  // one that came too late
  static constexpr const char* WaitedPrefsKey = "appsflyer-rc-waited";  // one launch was held back in vain
  static constexpr const char* FirebasePropertyKey = "ua_cat";
  static constexpr int Timeout = 7000;  // milliseconds from the answer about tracking

  bool CanProceedToGameplay() const { return _open; }
  // Ends when the gate has opened or has begun to wait.
  Engine::Task<void> InitializeRemoteConfigAsync(Quillon::IRemoteConfig& remoteConfig,
                                                 Quillon::IFirebaseAnalytics& analytics,
                                                 Quillon::IEventManager& eventManager);

 private:
  Engine::Task<void> ReportKeptCampaign();
  void ListenForAttribution();
  static bool MayWait();
  void LimitTheWait();
  void OnConversionData(const QuillonCore::AppsFlyerConversionData& data);
  Engine::Task<void> HandleAppsFlyerCallbackAsync(std::string campaign);
  Engine::Task<void> SetPropertyAsync(std::string campaign);
  Engine::Task<void> SetupTimeoutAsync();
  void BringOnline();

  bool _open = false;
  Quillon::IRemoteConfig* _remoteConfig = nullptr;
  Quillon::IFirebaseAnalytics* _analytics = nullptr;
  Quillon::IEventManager* _eventManager = nullptr;
};

}  // namespace Analytics

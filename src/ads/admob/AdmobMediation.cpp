/*
 * Implements the mediation interface over the one instance of the AdMob bridge. InitializeAsync
 * adds the client makers to the factory, passes the consent on, starts Amazon's part and then the
 * SDK, and waits for the plug-in's answer. Test mode, consent and muting are forwarded to the
 * plug-in.
 */
#include "ads/admob/AdmobMediation.h"

#include "ads/admob/Clients.h"
#include "ads/admob/bridge/QNAdmobMediation.h"
#include "ads/consent/ConsentManager.h"
#include "ads/consent/ConsentUtilities.h"
#include "ads/mediation/AdsFactory.h"
#include "engine/flow/Waits.h"
#include "framework/Debug.h"
#include "framework/native/Native.h"
#include "framework/popups/NativePopups.h"

namespace Ads::Admob {

static AdmobBridge::AdmobMediation& Plugin() {
  return AdmobBridge::AdmobMediation::Instance();
}

std::string AdmobMediation::VersionString() const {
  return "Admob Implementation v" + Plugin().ImplementationVersion();
}

std::string AdmobMediation::ExtraVersionString() const {
  return "SDK Version v" + Plugin().Version();
}

// Ads::CreateMediation calls this before Setup, so it can't depend on the configuration or on an
// initialized plug-in.
TimerData AdmobMediation::DefaultTimers() const {
  return {.FooterRefresh = 15,
          .FooterTryAgain = 10,
          .MrecRefresh = 60,
          .MrecTryAgain = 10,
          .InterstitialTryAgain = 10,
          .RewardedTryAgain = 10,
          .Rewarded2TryAgain = 10};
}

Engine::Task<void> AdmobMediation::InitializeAsync() {
  // The factory arrives from Setup with makers of units only; the clients those units work through
  // are added here, before anything can be made.
  AppendAdsFactoryClientData();
  UpdateConsent();
  const AmazonConfig& amazon = Config().Amazon;
  Plugin().InitializeAmazonAps(amazon.AppId, amazon.FooterUnitId, amazon.InterstitialUnitId,
                               Quillon::Native::IsPhone(), amazon.ContentUrl, amazon.IsTestModeEnabled);
  Plugin().Initialize(ConsentUtilities::IsOptInUser(), ConsentManager::Instance().Ads().IsConsentGiven(),
                      {this, &AdmobMediation::OnSdkInitialized});
  // The plug-in's thread does no more than set an atomic flag. Polling it lets the start-up resume
  // from its own wait and not inside the plug-in's callback. There is no time limit.
  co_await Engine::Until([this] { return IsInitialized(); });
}

void AdmobMediation::AppendAdsFactoryClientData() {
  Factory().AppendClientData({FooterClient::Create, MrecClient::Create, InterstitialClient::CreateNormal,
                              InterstitialClient::CreateFast, RewardedClient::CreateNormal,
                              RewardedClient::CreateFast});
}

void AdmobMediation::UpdateTestDeviceStatus() {
  Quillon::Debug::Log(Engine::Text::Format("Update Admob test mode status: {0}", IsTestModeEnabled()));
  Plugin().EnableTestMode(IsTestModeEnabled());
}

void AdmobMediation::OpenAdDebugger() {
  Plugin().OpenAdInspector([](const std::string& error) {
    Quillon::NativePopups::Notify("Ad Inspector failed to show.\n\n" + error);
  });
}

void AdmobMediation::UpdateConsent() {
  ConsentManager& consent = ConsentManager::Instance();
  // Such users' consent still reaches the plug-in once, as an argument of Initialize.
  if (consent.IsOptInUser()) return;  // in Europe the SDK reads what the consent form has stored
  Plugin().UpdateConsentStatus(ConsentUtilities::IsOptInUser(), consent.Ads().IsConsentGiven());
}

void AdmobMediation::SetMuted(bool isMuted) {
  Plugin().SetMuted(isMuted);
}

}  // namespace Ads::Admob

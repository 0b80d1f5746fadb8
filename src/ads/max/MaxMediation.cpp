/*
 * Starts the MAX SDK and Amazon bidding and passes the game's settings on to them. Setup comes
 * first, with the key and the makers of the clients; InitializeAsync then gives the SDKs consent
 * and user id and starts MAX. The units are made by the base class, and afterwards the footer's
 * refresh may be left to the SDK. Consent, sound and test mode can be passed on again later.
 */
#include "ads/max/MaxMediation.h"

#include "ads/clients/EmptyClients.h"
#include "ads/consent/ConsentManager.h"
#include "ads/max/Clients.h"
#include "ads/mediation/AdsFactory.h"
#include "engine/base/Device.h"
#include "framework/Debug.h"
#include "framework/TestDevice.h"
#include "framework/native/Native.h"

namespace Ads::Max {

using Platform::AmazonBidding;
using Platform::MaxSdk;
using Quillon::TestDevice;

bool MaxMediation::IsInitialized() const {
  return MaxSdk::Current().IsInitialized();
}

std::string MaxMediation::VersionString() const {
  return "Applovin Max v" + MaxSdk::Current().Version();
}

// In seconds. The rectangle has a refresh time of its own, as its client switches the SDK's
// refresh off.
TimerData MaxMediation::DefaultTimers() const {
  return {.FooterRefresh = 0,  // the SDK refreshes it
          .FooterTryAgain = 10,
          .MrecRefresh = 60,
          .MrecTryAgain = 10,
          .InterstitialTryAgain = 10,
          .RewardedTryAgain = 10,
          .Rewarded2TryAgain = 10};
}

// Guards both the start of Amazon and its test mode, so a bidding SDK that was never started isn't
// touched.
bool MaxMediation::HasAmazon() const {
  return !Config().Amazon.AppId.empty() && !Quillon::Native::IsEditor();
}

void MaxMediation::Setup(MediationSetup setup) {
  // `setup` is moved away here, so the lines below read Config() instead.
  AMediation::Setup(std::move(setup));
  MaxSdk::Current().SetSdkKey(Config().SdkKey);
  MaxSdk::Current().SetCreativeDebuggerEnabled(TestDevice::Instance().IsEnabled());
  // The fast interstitial and the fast rewarded ad have no MAX client; empty ones take their
  // places.
  Factory().AppendClientData({FooterClient::Create, MrecClient::Create, InterstitialClient::Create,
                              EmptyInterstitialClient::CreateFast, RewardedClient::Create,
                              EmptyRewardedClient::CreateFast});
}

Engine::Task<void> MaxMediation::InitializeAsync() {
  if (HasAmazon()) InitializeAmazon();
  // Consent has to be set before InitializeSdk, so that the SDK starts with the player's answer.
  UpdateConsent();
  MaxSdk& sdk = MaxSdk::Current();
  sdk.SetVerboseLogging(TestDevice::Instance().IsEnabled());
  sdk.SetUserId(Engine::Device::Current().uniqueIdentifier);
  sdk.InitializeSdk();
  // Makes the function a coroutine. Nothing above is awaited, so the task ends once the start has
  // been requested, and IsInitialized tells when the SDK is ready.
  co_return;
}

void MaxMediation::InitializeAmazon() const {
  AmazonBidding::Current().Initialize(Config().Amazon.AppId);
  AmazonBidding::Current().EnableLogging(TestDevice::Instance().IsEnabled());
}

Engine::Task<void> MaxMediation::CreateAdUnitsAsync(AdsPermissions permissions) {
  co_await AMediation::CreateAdUnitsAsync(permissions);
  // Only now: a new footer client stops it.
  const bool gameRefreshes = Config().RemoteData.Timers.FooterRefresh.value_or(0) > 0;
  // With a FooterRefresh of 30 the SDK's refresh stays off; with 0 or no value it is turned on,
  // provided that there is a footer unit.
  if (!Config().FooterUnitId.empty() && !gameRefreshes)
    MaxSdk::Current().SetAutoRefresh(Platform::AdFormat::Banner, Config().FooterUnitId, true);
}

void MaxMediation::UpdateTestDeviceStatus() {
  Quillon::Debug::Log(Engine::Text::Format("Update Max test mode status: {0}", IsTestModeEnabled()));
  if (HasAmazon()) AmazonBidding::Current().EnableTesting(IsTestModeEnabled());
}

void MaxMediation::OpenAdDebugger() {
  MaxSdk::Current().ShowMediationDebugger();
}

void MaxMediation::UpdateConsent() {
  // One answer sets two opposite flags: a refusal gives no user consent and "do not sell" at once.
  const bool given = ConsentManager::Instance().Ads().IsConsentGiven();
  MaxSdk::Current().SetHasUserConsent(given);
  MaxSdk::Current().SetDoNotSell(!given);
}

void MaxMediation::SetMuted(bool isMuted) {
  MaxSdk::Current().SetMuted(isMuted);
}

}  // namespace Ads::Max

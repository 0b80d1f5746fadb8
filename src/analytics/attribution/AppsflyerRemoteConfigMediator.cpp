/*
 * Holds back the online step of the remote settings until the campaign category is set as a user
 * property or the wait is given up. Stored preferences decide which way a launch takes. On a
 * launch that waits, the attribution answer and the timeout race, and _open tells who won: the
 * first opens the gate, and a campaign that comes later is stored for the next launch. Detached
 * tasks and handlers use this object and the three services, so all must outlive them.
 */
#include "analytics/attribution/AppsflyerRemoteConfigMediator.h"

#include "ads/consent/ConsentManager.h"
#include "ads/tracking/AttManager.h"
#include "analytics/attribution/AppsFlyerConversionData.h"
#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/base/Device.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Preferences.h"
#include "framework/Debug.h"
#include "framework/IEventManager.h"
#include "framework/IRemoteConfig.h"
#include "framework/firebase/IFirebaseAnalytics.h"

namespace Analytics {

using Engine::Preferences;
using Engine::Task;
using QuillonCore::PlayerPrefs::PlayerPrefsSaver;

Task<void> AppsflyerRemoteConfigMediator::InitializeRemoteConfigAsync(Quillon::IRemoteConfig& remoteConfig,
                                                                      Quillon::IFirebaseAnalytics& analytics,
                                                                      Quillon::IEventManager& eventManager) {
  _remoteConfig = &remoteConfig;
  _analytics = &analytics;
  _eventManager = &eventManager;
  // Must finish before any branch below can bring the settings online.
  co_await remoteConfig.InitializeAsync();
  // Asked first: once the category is set, no later launch listens or waits.
  if (Preferences::Has(SetupPrefsKey)) {
    BringOnline();
  } else if (Preferences::Has(CampaignPrefsKey)) {
    co_await ReportKeptCampaign();
    BringOnline();
  } else {
    // Listens even when this launch won't wait, so that a late campaign can still be stored for
    // the next one.
    ListenForAttribution();
    MayWait() ? LimitTheWait() : BringOnline();
  }
}

// When that fails, the next launch tries again.
Task<void> AppsflyerRemoteConfigMediator::ReportKeptCampaign() {
  try {
    co_await SetPropertyAsync(Preferences::GetString(CampaignPrefsKey));
    // Comes after the property is set. If the app stops in between, the setup mark decides the
    // next launch and the leftover campaign is ignored.
    Preferences::Delete(CampaignPrefsKey);
  } catch (const std::exception& error) {
    Quillon::Debug::LogException(error);
  }
}

// Who blocks the attribution service must not wait for it at every launch.
bool AppsflyerRemoteConfigMediator::MayWait() {
  return Engine::Device::HasNetwork() && !Preferences::Has(WaitedPrefsKey);
}

void AppsflyerRemoteConfigMediator::LimitTheWait() {
  // The clock starts with the player's answer about tracking, so time spent on that question
  // doesn't use up the wait.
  if (auto& tracking = Ads::AttManager::Instance(); tracking.IsAttAnswered()) {
    SetupTimeoutAsync().Detach();
  } else {
    tracking.OnAttStatusChanged.Add([this](Ads::AttStatus) { SetupTimeoutAsync().Detach(); });
  }
}

void AppsflyerRemoteConfigMediator::ListenForAttribution() {
  // Subscribed before the early record is asked for, so an announcement can't slip through between
  // the two.
  _eventManager->OnConversionDataReceived.Add(this, &AppsflyerRemoteConfigMediator::OnConversionData);
  // It is announced only once, and perhaps before the defaults were in place.
  QuillonCore::QnAppsFlyerConversionData early;
  if (QuillonCore::MediatorLocator::CoreMediator()->TryRequest(early) && early.ConversionData)
    OnConversionData(*early.ConversionData);
}

void AppsflyerRemoteConfigMediator::OnConversionData(const QuillonCore::AppsFlyerConversionData& data) {
  // Only the first record counts, whether it was announced or found early.
  _eventManager->OnConversionDataReceived.Remove(this, &AppsflyerRemoteConfigMediator::OnConversionData);
  // The category is worked out here and passed by value, because data may be gone while the task
  // still waits.
  HandleAppsFlyerCallbackAsync(data.ExtractedCampaign()).Detach();
}

Task<void> AppsflyerRemoteConfigMediator::HandleAppsFlyerCallbackAsync(std::string campaign) {
  // If the timeout opened the gate at 7 seconds and the record comes at 9, the campaign is only
  // stored, and ReportKeptCampaign sends it at the next launch.
  if (_open) {
    Preferences::SetString(CampaignPrefsKey, campaign);
    PlayerPrefsSaver::Save();
    co_return;
  }
  co_await SetPropertyAsync(campaign);
  BringOnline();
}

Task<void> AppsflyerRemoteConfigMediator::SetPropertyAsync(std::string campaign) {
  co_await _analytics->SetUserPropertyAsync(FirebasePropertyKey, campaign);
  // Written only after the service took the property; if that call throws, the launch isn't marked
  // as set up.
  Preferences::SetInt(SetupPrefsKey, 1);
  PlayerPrefsSaver::Save();
}

Task<void> AppsflyerRemoteConfigMediator::SetupTimeoutAsync() {
  // Dividing by 1000.0 rather than 1000 keeps fractions: 7000 gives 7.0 seconds, and 7500 would
  // give 7.5.
  co_await Engine::RealSeconds(Timeout / 1000.0);
  // Before the terms are accepted the service isn't even asked.
  if (!_open && Ads::ConsentManager::Instance().AreTermsAccepted()) Preferences::SetInt(WaitedPrefsKey, 1);
  BringOnline();
}

void AppsflyerRemoteConfigMediator::BringOnline() {
  // The exchange sets the flag and returns the old one, so the online step begins at most once,
  // however many paths arrive here. Gameplay may proceed from this moment, before the step has
  // ended.
  if (!std::exchange(_open, true)) _remoteConfig->BringOnlineAsync().Detach();
}

}  // namespace Analytics

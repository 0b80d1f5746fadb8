/*
 * Starts the Facebook library, follows the player's consent to advertisements and logs app events
 * and purchases. Initialize either finds the service running and finishes at once, or starts it
 * and goes on in OnStarted when the service calls back. Both ways end by setting _ready, which
 * releases the logging calls that wait for it. As a failed start sets it too, each of those calls
 * then asks CanLog whether the service really runs, and drops its data if not.
 */
#include "analytics/facebook/FacebookManager.h"

#include <algorithm>

#include "ads/consent/ConsentManager.h"
#include "analytics/core/UntilReady.h"
#include "engine/base/Application.h"
#include "engine/base/Run.h"
#include "framework/AppDeclinationManager.h"
#include "framework/Debug.h"
#include "framework/TestDevice.h"
#include "platform/crashes/CrashReports.h"
#include "platform/facebook/FacebookService.h"

namespace Analytics {

using Engine::Task;
using Platform::EventParameters;
using Platform::FacebookService;

IFacebookManager& FacebookManager::Instance() {
  static Engine::RunLocal<FacebookManager> instance;
  return *instance;
}

// --- starting ---

void FacebookManager::Initialize() {
  // This holds after a failed start as well, so a later call doesn't try again.
  if (_ready) return;
  FacebookService& service = FacebookService::Current();
  if (service.IsInitialized()) {
    service.ActivateApp();
    return FinalizeInitialization();
  }
  FacebookService::Settings settings{.logging = Quillon::TestDevice::Instance().IsEnabled()};
  // Without a declination the settings keep their own defaults for the id and the token.
  if (const auto* app = Quillon::AppDeclinationManager::AppDeclination()) {
    settings.appId = app->FacebookAppId;
    settings.clientToken = app->FacebookClientToken;
  }
  // The callback points to this object, so the manager must still exist when the service answers.
  service.Initialize(settings, {this, &FacebookManager::OnStarted});
}

void FacebookManager::OnStarted() {
  if (!FacebookService::Current().IsInitialized()) {
    // The exception is only built for the crash report and never thrown: a failed start must not
    // stop the game.
    const FacebookInitFailureException failure("Facebook failed to initialize");
    Platform::CrashReports::Current().LogException(
        Quillon::HandledException(std::make_exception_ptr(failure), ""));
    _ready = true;  // nobody waits any longer
    return;
  }
  FacebookService::Current().SetAutoLogAppEventsEnabled(true);
  // Runs before _ready is set, so events that waited for the start go out with the tracking flags
  // already in place.
  UpdateConsentStatus();
  FinalizeInitialization();
}

void FacebookManager::FinalizeInitialization() {
  auto& consent = Ads::ConsentManager::Instance().Ads();
  // One handler serves both notices, because it reads the consent afresh instead of relying on
  // which of them came.
  consent.OnConsentWithdrawn.Add(UpdateConsentStatus);
  consent.OnConsentGiven.Add(UpdateConsentStatus);
  _ready = true;
  Platform::CrashReports::Current().Log("FB init SUCCESS");
}

void FacebookManager::UpdateConsentStatus() {
  const bool given = Ads::ConsentManager::Instance().Ads().IsConsentGiven();
  FacebookService::Current().SetAdvertiserTrackingEnabled(given);
  FacebookService::Current().SetAdvertiserIdCollectionEnabled(given);
}

// --- logging ---

Task<void> FacebookManager::LogAppEventAsync(std::string eventName, std::optional<float> valueToSum,
                                             EventParameters parameters) {
  co_await UntilReady(*this, 0.1);
  // Being ready only means that the start has ended, so whether it succeeded is checked here.
  if (!CanLog(eventName)) co_return;
  FacebookService::Current().LogAppEvent(eventName, valueToSum,
                                         FillMandatoryParameters(std::move(parameters)));
}

Task<void> FacebookManager::LogPurchaseAsync(Engine::Decimal amount, std::string currency,
                                             EventParameters parameters) {
  co_await UntilReady(*this, 0.1);
  if (!CanLog("a purchase")) co_return;
  FacebookService::Current().LogPurchase(amount, currency, FillMandatoryParameters(std::move(parameters)));
}

bool FacebookManager::CanLog(const std::string& what) {
  if (FacebookService::Current().IsInitialized()) return true;
  Quillon::Debug::LogWarning("Facebook has not started; dropped: " + what);
  return false;
}

// Entries of the caller win over the defaults. If the parameters already hold "app_version", that
// value stays and only "evt_source" is added.
EventParameters FacebookManager::FillMandatoryParameters(EventParameters parameters) {
  const auto addIfMissing = [&](const char* name, const std::string& value) {
    if (std::ranges::count(parameters, name, &Platform::EventParameter::name) == 0)
      parameters.push_back({name, value});
  };
  addIfMissing("app_version", Engine::Application::Current().version);
  addIfMissing("evt_source", "qn_facebook_manager");
  return parameters;
}

}  // namespace Analytics

/*
 * Passes events, user properties and settings to the platform's Firebase analytics service.
 * Initialize stores the core, decides whether data may be collected and sets the starting values.
 * The asynchronous methods first wait until the core is ready and then forward their arguments,
 * whereas LogEvent forwards at once.
 */
#include "analytics/firebase/FirebaseAnalytics.h"

#include <fmt/format.h>

#include "ads/consent/ConsentManager.h"
#include "ads/consent/ConsentUtilities.h"
#include "analytics/core/Config.h"
#include "analytics/core/UntilReady.h"
#include "framework/Debug.h"
#include "framework/firebase/IFirebaseCore.h"
#include "platform/firebase/AnalyticsService.h"

namespace Analytics {

using Engine::Task;
using Platform::AnalyticsService;

bool MayCollectAtStart() {
  return Ads::ConsentManager::Instance().AreTermsAccepted() || Ads::ConsentUtilities::IsAmericanUser();
}

FirebaseAnalytics& FirebaseAnalytics::Instance() {
  static Engine::RunLocal<FirebaseAnalytics> instance;
  return *instance;
}

bool FirebaseAnalytics::IsReady() const {
  // False until Initialize has stored the core, so calls made earlier wait instead of meeting a
  // null pointer.
  return _firebaseCore && _firebaseCore->IsReady();
}

Task<void> FirebaseAnalytics::Initialize(Quillon::IFirebaseCore& firebaseCore) {
  // FirebaseCore marks itself ready before it calls this, so from here on IsReady is true.
  _firebaseCore = &firebaseCore;
  AnalyticsService& service = AnalyticsService::Current();
  service.SetCollectionEnabled(MayCollectAtStart());
  // Needed only while the terms are open. Collection that was off at the start is then switched on
  // at the moment of acceptance, without a restart.
  if (auto& consent = Ads::ConsentManager::Instance(); !consent.AreTermsAccepted()) {
    consent.OnTermsAccepted.Add([] { AnalyticsService::Current().SetCollectionEnabled(true); });
  }
  service.SetUserProperty(SignUpMethodProperty, SignUpMethod);
  service.SetUserId(Config::DefaultUserId());
  service.SetSessionTimeout(Config::SessionTimeoutDuration);
  // Nothing is awaited here; this line makes the method a coroutine, as the Task it returns
  // requires.
  co_return;
}

// Doesn't wait for the core. Callers that may come too early should use LogEventAsync.
void FirebaseAnalytics::LogEvent(const std::string& eventName,
                                 const std::vector<Quillon::Parameter>& parameters) {
  Quillon::Debug::Log(
      fmt::format("[Firebase Analytics] Sending event {} with {} parameters.", eventName, parameters.size()));
  AnalyticsService::Current().LogEvent(eventName, parameters);
  // LogEventAsync comes through here as well, so both ways are counted once.
  ++_eventsSentCount;
}

// Takes copies, since the caller's texts may be gone when the wait ends.
Task<void> FirebaseAnalytics::LogEventAsync(std::string eventName,
                                            std::vector<Quillon::Parameter> parameters) {
  co_await UntilReady(*this);
  LogEvent(eventName, parameters);
}

Task<void> FirebaseAnalytics::SetAnalyticsCollectionEnabledAsync(bool enabled) {
  co_await UntilReady(*this);
  AnalyticsService::Current().SetCollectionEnabled(enabled);
}

Task<void> FirebaseAnalytics::SetUserPropertyAsync(std::string name, std::string property) {
  co_await UntilReady(*this);
  AnalyticsService::Current().SetUserProperty(name, property);
}

Task<void> FirebaseAnalytics::SetUserIdAsync(std::string userId) {
  co_await UntilReady(*this);
  AnalyticsService::Current().SetUserId(userId);
}

Task<void> FirebaseAnalytics::SetSessionTimeoutDurationAsync(Engine::TimeSpan timeSpan) {
  co_await UntilReady(*this);
  AnalyticsService::Current().SetSessionTimeout(timeSpan);
}

Task<std::string> FirebaseAnalytics::GetAnalyticsInstanceIdAsync() {
  co_await UntilReady(*this);
  // A second wait: the core is ready by now, but the service delivers the id asynchronously.
  co_return co_await AnalyticsService::Current().GetInstanceId();
}

}  // namespace Analytics

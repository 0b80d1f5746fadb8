/*
 * Forwards messages, exceptions, the user id and custom keys to the platform's crash reports, each
 * after waiting for the Firebase core. InitializeAsync stores the core, sets whether reports may
 * be collected and subscribes to custom keys and changes of consent. Code elsewhere can thus add a
 * key by raising a message, without knowing this class.
 */
#include "analytics/firebase/FirebaseCrashlytics.h"

#include "ads/consent/ConsentManager.h"
#include "analytics/core/UntilReady.h"
#include "analytics/firebase/FirebaseAnalytics.h"
#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/Device.h"
#include "framework/firebase/IFirebaseCore.h"
#include "platform/crashes/CrashReports.h"

namespace Analytics {

using Engine::Task;
using Platform::CrashReports;

FirebaseCrashlytics& FirebaseCrashlytics::Instance() {
  static Engine::RunLocal<FirebaseCrashlytics> instance;
  return *instance;
}

bool FirebaseCrashlytics::IsReady() const {
  return _firebaseCore && _firebaseCore.load()->IsReady();
}

Task<void> FirebaseCrashlytics::InitializeAsync(Quillon::IFirebaseCore& firebaseCore) {
  _firebaseCore = &firebaseCore;
  // Settled first, before the user id and custom keys are passed on.
  UpdateConsent();
  QuillonCore::MediatorLocator::CoreMediator()->Subscribe<QuillonCore::CustomKey>(
      [this](const QuillonCore::CustomKey& key) { SetCustomKeyAsync(key.Key, key.Value).Detach(); });
  // Detached because it waits for the core, which should not hold up the rest of this method.
  SetUserIdAsync(Engine::Device::Current().uniqueIdentifier).Detach();
  auto& consent = Ads::ConsentManager::Instance();
  consent.OnTermsAccepted.Add(UpdateConsent);
  consent.Ads().OnConsentGiven.Add(UpdateConsent);
  consent.Ads().OnConsentWithdrawn.Add(UpdateConsent);
  co_return;
}

// Works the answer out anew from the current state, so it serves all three notices in whatever
// order they come. Accepted terms with consent withdrawn give false, and so do open terms outside
// the United States.
void FirebaseCrashlytics::UpdateConsent() {
  const bool consents = Ads::ConsentManager::Instance().Ads().IsConsentGiven();
  CrashReports::Current().SetCollectionEnabled(MayCollectAtStart() && consents);
}

Task<void> FirebaseCrashlytics::LogAsync(std::string message) {
  co_await UntilReady(*this);
  CrashReports::Current().Log(message);
}

Task<void> FirebaseCrashlytics::LogExceptionAsync(std::exception_ptr exception) {
  // A null pointer is refused before the wait, as rethrowing it later would be undefined
  // behaviour.
  if (!exception) throw Engine::ArgumentNullError("exception");
  co_await UntilReady(*this);
  try {
    // An exception_ptr can't be looked into directly, so it is thrown again to reach the object.
    // Exceptions not derived from std::exception aren't logged and leave through the task.
    std::rethrow_exception(exception);
  } catch (const std::exception& known) {
    CrashReports::Current().LogException(known);
  }
}

Task<void> FirebaseCrashlytics::SetUserIdAsync(std::string identifier) {
  co_await UntilReady(*this);
  CrashReports::Current().SetUserId(identifier);
}

Task<void> FirebaseCrashlytics::SetCustomKeyAsync(std::string key, std::string value) {
  co_await UntilReady(*this);
  CrashReports::Current().SetCustomKey(key, value);
}

}  // namespace Analytics

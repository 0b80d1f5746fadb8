/*
 * Turns typed analytics events into lower-case names with plain texts and hands them to the
 * attribution manager. Construction also sets off a detached task that sends the analytics
 * instance id once, and a mark in the data cache keeps later launches from repeating it.
 */
#include "analytics/attribution/AppsflyerProvider.h"

#include "engine/values/Format.h"
#include "engine/values/Text.h"
#include "framework/HandledException.h"
#include "framework/storage/DataCache.h"
#include "platform/crashes/CrashReports.h"

namespace Analytics {

AppsflyerProvider::AppsflyerProvider(IAppsFlyerManager& appsflyerManager,
                                     Quillon::IFirebaseAnalytics& firebaseAnalytics)
    : _appsflyerManager(appsflyerManager) {
  // The task runs on after the constructor, so this object and firebaseAnalytics must both outlive
  // the wait for the id.
  SendLoginOnce(firebaseAnalytics).Detach();
}

Engine::Task<void> AppsflyerProvider::SendLoginOnce(Quillon::IFirebaseAnalytics& firebaseAnalytics) {
  if (Quillon::DataCache::HasData(OneTimeSendKey)) co_return;
  const std::string instanceId = co_await firebaseAnalytics.GetAnalyticsInstanceIdAsync();
  Parameters parameters{{AppsFlyerAppInstanceId, instanceId}};
  SendEvent("", "af_login", parameters);
  // Marked only after the event was handed over, so if the wait fails, a later construction tries
  // again.
  Quillon::DataCache::SaveInt(OneTimeSendKey, 1);
}

void AppsflyerProvider::SendEvent(const std::string&, const std::string& eventName, Parameters& parameters) {
  // Keeps texts alike on every device: Turkish rules would lower "I" to a dotless letter, and
  // German ones would write 1.5 as "1,5".
  const Engine::Culture& invariant = Engine::Culture::Invariant();
  const std::string name = Engine::Text::ToLower(eventName, invariant);
  Platform::TextMap texts;
  for (const Parameter& parameter : parameters) {
    std::string text = std::visit([&](const auto& value) { return Engine::Text::Of(value, "", invariant); },
                                  parameter.value);
    // The first value of a name wins. A repeated one is reported and dropped, and the event still
    // goes out.
    if (texts.try_emplace(parameter.name, std::move(text)).second) continue;
    const Engine::Error twice("AppsflyerProvider: event `" + name + "` already contains a parameter `" +
                              parameter.name + "`");
    Platform::CrashReports::Current().LogException(
        Quillon::HandledException(std::make_exception_ptr(twice), ""));
  }
  _appsflyerManager.SendEvent(name, std::move(texts));
  // Counts what was handed over, including events that the validator then refuses.
  ++_eventsSentCount;
}

}  // namespace Analytics

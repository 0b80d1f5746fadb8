/*
 * Stands in for the outside services on the device itself: crash calls go to CrashReports,
 * analytics stay in members, and the installation gets fixed values. Most calls first wait for the
 * shared `ready` flag through UntilReady. The start-up chain runs crash reporting, then remote
 * configuration, then the installation.
 */
#include "framework/firebase/LocalFirebase.h"

#include "core/bus/CoreMessages.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "framework/RemoteConfig.h"
#include "platform/KeepLatest.h"
#include "platform/crashes/CrashReports.h"

namespace Quillon {

using Engine::Task;
using Platform::CrashReports;
using QuillonCore::CustomKey;

LocalFirebase& LocalFirebase::Instance() {
  static Engine::RunLocal<LocalFirebase> instance;
  return *instance;
}

// The order matters: the crash reporting step subscribes to CustomKey, and the installation step
// raises one at the end. The other way round, nobody here would hear the id.
Task<void> LocalFirebase::InitializeAsync() {
  co_await UntilReady();
  // The cast names the overload that takes a core, which is the crash reporting step.
  co_await InitializeAsync(static_cast<IFirebaseCore&>(*this));
  co_await RemoteConfig::Instance().InitializeAsync();
  // Not awaited, so the installation step doesn't wait for it to end.
  RemoteConfig::Instance().BringOnlineAsync();
  co_await InitializeAsync(*QuillonCore::MediatorLocator::CoreMediator());
}

Task<void> LocalFirebase::InitializeAsync(IFirebaseCore&) {
  QuillonCore::MediatorLocator::CoreMediator()->Subscribe<CustomKey>(
      [](const CustomKey& key) { CrashReports::Current().SetCustomKey(key.Key, key.Value); });
  return Task<void>::Finished();
}

Task<void> LocalFirebase::LogAsync(std::string message) {
  if (!ready) co_await UntilReady();
  CrashReports::Current().Log(message);
}

Task<void> LocalFirebase::LogExceptionAsync(std::exception_ptr exception) {
  if (!ready) co_await UntilReady();
  try {
    // Throwing it again is the way to reach the exception behind the pointer.
    std::rethrow_exception(exception);
  } catch (const std::exception& known) {
    CrashReports::Current().LogException(known);
  }
}

Task<void> LocalFirebase::SetUserIdAsync(std::string identifier) {
  co_await UntilReady();
  CrashReports::Current().SetUserId(identifier);
}

Task<void> LocalFirebase::Initialize(IFirebaseCore&) {
  return Task<void>::Finished();
}

// The only analytics call for events that doesn't wait; LogEventAsync ends here too, once `ready`
// is set.
void LocalFirebase::LogEvent(const std::string& eventName, const std::vector<Parameter>& parameters) {
  Platform::KeepLatest(events, {eventName, parameters});
}

Task<void> LocalFirebase::LogEventAsync(std::string eventName, std::vector<Parameter> parameters) {
  co_await UntilReady();
  LogEvent(eventName, parameters);
}

Task<void> LocalFirebase::SetAnalyticsCollectionEnabledAsync(bool enabled) {
  co_await UntilReady();
  analyticsCollectionEnabled = enabled;
}

Task<void> LocalFirebase::SetUserPropertyAsync(std::string name, std::string property) {
  co_await UntilReady();
  userProperties[name] = property;
}

Task<void> LocalFirebase::SetSessionTimeoutDurationAsync(Engine::TimeSpan timeSpan) {
  co_await UntilReady();
  sessionTimeout = timeSpan;
}

Task<std::string> LocalFirebase::GetAnalyticsInstanceIdAsync() {
  co_await UntilReady();
  co_return "local-analytics-instance";
}

Task<void> LocalFirebase::InitializeAsync(QuillonCore::Mediator<QuillonCore::ICoreEvent>& mediator) {
  co_await Engine::NextFrame();
  // Token and id are each stored before their callback runs, so a listener that reads the member
  // finds the same value.
  _token = "local-token";
  OnTokenReady(_token);
  _id = "local-installation";
  OnIdReady(_id);
  mediator.Raise(CustomKey{"firebase-installation-id", _id});
}

// Looks once a frame and returns without waiting when `ready` is already set. Callers wait for as
// long as it stays false.
Task<void> LocalFirebase::UntilReady() {
  while (!ready)
    co_await Engine::NextFrame();
}

}  // namespace Quillon

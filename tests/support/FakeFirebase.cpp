/*
 * Plays the core, crash, analytics and installation services of Firebase with one object, without
 * a network. Events and user properties stay in memory for the test to read, while logs,
 * exceptions and the user id go to the crash reports. What arrives before ready is set mostly
 * waits, looking again each frame.
 */
#include "support/FakeFirebase.h"

#include "core/bus/CoreMessages.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "framework/RemoteConfig.h"
#include "framework/firebase/Firebase.h"
#include "platform/KeepLatest.h"
#include "platform/crashes/CrashReports.h"

namespace Quillon {

using Engine::Task;
using Platform::CrashReports;
using QuillonCore::CustomKey;

FakeFirebase& FakeFirebase::Instance() {
  static Engine::RunLocal<FakeFirebase> instance;
  return *instance;
}

void FakeFirebase::Install() {
  Firebase::SetCore(&Instance());
  Firebase::SetCrashlytics(&Instance());
  Firebase::SetAnalytics(&Instance());
  Firebase::SetInstallations(&Instance());
}

Task<void> FakeFirebase::InitializeAsync() {
  co_await UntilReady();
  co_await InitializeAsync(static_cast<IFirebaseCore&>(*this));
  co_await RemoteConfig::Instance().InitializeAsync();
  // Not awaited, so the token and the ids below don't wait for the remote values to come online.
  RemoteConfig::Instance().BringOnlineAsync();
  co_await InitializeAsync(*QuillonCore::MediatorLocator::CoreMediator());
}

Task<void> FakeFirebase::InitializeAsync(IFirebaseCore&) {
  // Has to be subscribed before the installation id is raised as a custom key at the end of the
  // start-up, or the crash reports would miss it.
  QuillonCore::MediatorLocator::CoreMediator()->Subscribe<CustomKey>(
      [](const CustomKey& key) { CrashReports::Current().SetCustomKey(key.Key, key.Value); });
  return Task<void>::Finished();
}

// The message is taken by value because the coroutine may still wait when the caller's string is
// gone.
Task<void> FakeFirebase::LogAsync(std::string message) {
  if (!ready) co_await UntilReady();
  CrashReports::Current().Log(message);
}

Task<void> FakeFirebase::LogExceptionAsync(std::exception_ptr exception) {
  if (!ready) co_await UntilReady();
  try {
    // Thrown again because this is how to get from the pointer to the exception that LogException
    // takes.
    std::rethrow_exception(exception);
  } catch (const std::exception& known) {
    CrashReports::Current().LogException(known);
  }
}

Task<void> FakeFirebase::SetUserIdAsync(std::string identifier) {
  co_await UntilReady();
  CrashReports::Current().SetUserId(identifier);
}

Task<void> FakeFirebase::Initialize(IFirebaseCore&) {
  return Task<void>::Finished();
}

// Recorded at once, ready or not; only LogEventAsync waits.
void FakeFirebase::LogEvent(const std::string& eventName, const std::vector<Parameter>& parameters) {
  Platform::KeepLatest(events, {eventName, parameters});
}

Task<void> FakeFirebase::LogEventAsync(std::string eventName, std::vector<Parameter> parameters) {
  co_await UntilReady();
  LogEvent(eventName, parameters);
}

Task<void> FakeFirebase::SetUserPropertyAsync(std::string name, std::string property) {
  co_await UntilReady();
  // The last value set for a name holds.
  userProperties[name] = property;
}

Task<std::string> FakeFirebase::GetAnalyticsInstanceIdAsync() {
  co_await UntilReady();
  co_return "local-analytics-instance";
}

Task<void> FakeFirebase::InitializeAsync(QuillonCore::Mediator<QuillonCore::ICoreEvent>& mediator) {
  // Lets a frame pass, so that listeners who subscribe right after the call still hear both
  // events. Each field is set before its event, for those who read it from there.
  co_await Engine::NextFrame();
  _token = "local-token";
  OnTokenReady(_token);
  _id = "local-installation";
  OnIdReady(_id);
  mediator.Raise(CustomKey{"firebase-installation-id", _id});
}

Task<void> FakeFirebase::UntilReady() {
  // Passes without a frame when ready is already set, and waits without limit while it isn't.
  while (!ready)
    co_await Engine::NextFrame();
}

}  // namespace Quillon

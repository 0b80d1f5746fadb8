/*
 * Starts the Firebase services in a fixed order: dependencies, crash reports, analytics, remote
 * configuration, installations. Install first registers the instances with the framework,
 * Initialize then launches the chain without waiting for it, and AfterSceneLoad adds the monitor
 * once the core is ready. A dependency check that fails or stays silent is logged and the chain
 * goes on.
 */
#include "analytics/firebase/FirebaseCore.h"

#include "analytics/core/UntilReady.h"
#include "analytics/firebase/FirebaseAnalytics.h"
#include "analytics/firebase/FirebaseCoreMonitor.h"
#include "analytics/firebase/FirebaseCrashlytics.h"
#include "analytics/firebase/FirebaseInstallations.h"
#include "engine/base/EnumName.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "engine/objects/ObjectTemplate.h"
#include "framework/Debug.h"
#include "framework/EventManager.h"
#include "framework/RemoteConfig.h"
#include "framework/firebase/Firebase.h"
#include "platform/firebase/FirebaseService.h"

namespace Analytics {

using Engine::Task;
using Quillon::Debug;

namespace {

// Awaits one step and logs its failure, so that the next step still runs. Only exceptions derived
// from std::exception are caught.
Task<void> GoOnAfter(Task<void> step) {
  try {
    co_await step;
  } catch (const std::exception& error) {
    Debug::LogException(error, "FirebaseCore");
  }
}

}  // namespace

FirebaseCore& FirebaseCore::Instance() {
  static Engine::RunLocal<FirebaseCore> instance;
  return *instance;
}

void FirebaseCore::Install() {
  Quillon::Firebase::SetCore(&Instance());
  Quillon::Firebase::SetCrashlytics(&FirebaseCrashlytics::Instance());
  Quillon::Firebase::SetAnalytics(&FirebaseAnalytics::Instance());
  Quillon::Firebase::SetInstallations(&FirebaseInstallations::Instance());
}

void FirebaseCore::Initialize() {
  Instance().InitializeAsync().Detach();
}

void FirebaseCore::AfterSceneLoad() {
  Instance().MakeMonitorWhenReady().Detach();
}

Task<void> FirebaseCore::InitializeAsync() {
  co_await GoOnAfter(CheckDependencies());
  // Set whatever the check's outcome, so that nobody waits forever. It comes before the services
  // start because crash reports and analytics derive their own readiness from this flag.
  _ready = true;
  co_await GoOnAfter(FirebaseCrashlytics::Instance().InitializeAsync(*this));
  co_await GoOnAfter(FirebaseAnalytics::Instance().Initialize(*this));
  // Follows the start of analytics, which it receives as an argument.
  co_await GoOnAfter(_remoteConfigMediator.InitializeRemoteConfigAsync(
      Quillon::RemoteConfig::Instance(), FirebaseAnalytics::Instance(), Quillon::EventManager::Instance()));
  co_await FirebaseInstallations::Instance().InitializeAsync(*QuillonCore::MediatorLocator::CoreMediator());
}

Task<void> FirebaseCore::CheckDependencies() {
  Platform::FirebaseService& service = Platform::FirebaseService::Current();
  service.SetLogLevel(Debug::isDebugBuild() ? DevelopmentLogLevel : ProductionLogLevel);
  const Task<Platform::DependencyStatus> check = service.CheckAndFixDependencies();
  // Waits at most PatienceSeconds, which is 5, for an answer. The result is read only in the
  // branch where the check is done; a late one just leaves a warning.
  if (!co_await Engine::Within(PatienceSeconds, [check] { return check.Done(); })) {
    Debug::LogWarning("[Firebase Core] The check of the dependencies doesn't answer.");
  } else if (check.Result() != Platform::DependencyStatus::Available) {
    Debug::Log("[Firebase Core] Could not resolve all Firebase dependencies: " +
               Engine::EnumName(check.Result()));
  }
}

Task<void> FirebaseCore::MakeMonitorWhenReady() {
  // The monitor writes its first keys when it starts, and they would be dropped if the core
  // weren't ready.
  co_await UntilReady(*this, 0.1);
  Engine::MakeKept<FirebaseCoreMonitor>("FirebaseCoreMonitor");
}

}  // namespace Analytics

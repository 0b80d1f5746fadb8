/*
 * Starts frame rate monitoring at the first game round and applies its remote settings.
 * AfterSceneLoad makes one time provider per run and subscribes DoInit, which unsubscribes itself
 * and builds the reporter. The reporter follows the remote config, and ApplyRemoteConfigAsync
 * creates, sets up and starts the monitor, which needs the time provider made earlier.
 */
#include "debug/performance/PerformanceReporter.h"

#include <optional>

#include "engine/base/Run.h"
#include "engine/objects/ObjectTemplate.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/EventManager.h"
#include "framework/RemoteConfig.h"
#include "framework/native/Native.h"

namespace Quillon {

namespace {

struct Reporting {
  std::optional<PerformanceReporter> reporter;
  Engine::Ref<TimeProvider> timeProvider;
  Engine::Callback<const std::string&> atFirstRound;
};
Engine::RunLocal<Reporting> reporting;

}  // namespace

void PerformanceReporter::AfterSceneLoad() {
  if (reporting->timeProvider) return;
  reporting->timeProvider = Engine::MakeKept<TimeProvider>("PerformanceReporterTimeProvider");
  // Stored so that Remove can find it: a callback made from a plain function equals only its own
  // copies, so a second one made from &DoInit would not match.
  reporting->atFirstRound = &DoInit;
  EventManager::Instance().GameRoundStarted.Add(reporting->atFirstRound);
}

void PerformanceReporter::DoInit(const std::string&) {
  EventManager::Instance().GameRoundStarted.Remove(reporting->atFirstRound);
  reporting->reporter.emplace(RemoteConfig::Instance());
}

PerformanceReporter* PerformanceReporter::Instance() {
  return reporting->reporter ? &*reporting->reporter : nullptr;
}

PerformanceReporter::PerformanceReporter(IRemoteConfig& remoteConfig) {
  if (!Native::IsIos()) return;
  _remoteConfig = &remoteConfig;
  remoteConfig.Follow({this, &PerformanceReporter::ApplyRemoteConfigAsync});
}

Engine::Task<void> PerformanceReporter::ApplyRemoteConfigAsync() {
  const auto record = co_await DeserializedRemoteConfigExtensions::DeserializeAsync<RemoteConfigData>(
      *_remoteConfig, RemoteConfigData::RemoteConfigKey, "PERF");
  // A missing record falls back to the defaults, where Enabled is false, so it starts nothing.
  _config = record.value_or(RemoteConfigData());
  if (!_config.Fps.Enabled) co_return;  // a monitor that runs keeps running

  if (!_fpsMonitor) _fpsMonitor = Engine::MakeKept<FpsMonitor>("FpsMonitor");
  _fpsMonitor->SetSessionStartTime(*reporting->timeProvider);
  co_await _fpsMonitor->Initialize(_config.Fps);
  _fpsMonitor->StartMonitoring();
}

}  // namespace Quillon

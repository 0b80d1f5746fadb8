/*
 * Runs the watchdog kit as a remote record demands. Initialize follows the remote configuration,
 * except in the editor and on iOS, where nothing happens. ApplyRemoteConfigAsync then reads the
 * record and starts the kit or shuts it down. The flag _started is set at the start and never
 * cleared, which limits the kit to one start and keeps TestAnr idle before it.
 */
#include "debug/diagnostics/AnrWatchCatController.h"

#include "engine/storage/Files.h"
#include "engine/values/DateTime.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/native/Native.h"
#include "platform/bridge/Bridge.h"
#include "platform/watchdog/WatchdogKit.h"

namespace Quillon {

using Platform::WatchdogKit;

namespace {

void CallKit(const std::string& operation, const Platform::BridgeValues& arguments = {}) {
  Platform::Bridge::Current().Call(WatchdogKit::JavaClassName, operation, arguments);
}

// The kit wants one; the game has no use for its call.
Platform::BridgeValue::Listener ProxyCallback() {
  return std::make_shared<Platform::BridgeListener>(
      Platform::BridgeListener{WatchdogKit::CallbackInterfaceName, [](const auto&, const auto&) {}});
}

}  // namespace

void AnrWatchCatController::Initialize(IRemoteConfig& remoteConfig) {
  if (Native::IsEditor() || Native::IsIos()) return;
  // Only the address is kept, so the configuration must live as long as it is followed. It is set
  // before Follow because ApplyRemoteConfigAsync dereferences it.
  _remoteConfig = &remoteConfig;
  remoteConfig.Follow({this, &AnrWatchCatController::ApplyRemoteConfigAsync});
}

Engine::Task<void> AnrWatchCatController::ApplyRemoteConfigAsync() {
  const auto record = co_await DeserializedRemoteConfigExtensions::DeserializeAsync<AnrWatchCatData>(
      *_remoteConfig, AnrWatchCatData::RemoteConfigKey, "ANR");
  // Without a record the defaults apply, and their ShouldInitialize is true, so the kit starts
  // then too.
  const AnrWatchCatData data = record.value_or(AnrWatchCatData());
  // Once the kit runs, a record with other durations has no effect on it. A record that says no
  // before the start leaves the way open for a later one that says yes.
  if (data.ShouldInitialize && !_started) Start(data);
  if (!data.ShouldInitialize && _started) CallKit("exit");
}

void AnrWatchCatController::Start(const AnrWatchCatData& data) {
  // The UTC ticks in the name give each start a report file of its own.
  const std::string report = Engine::Files::PersistentFolder() + "/nr_" +
                             std::to_string(Engine::DateTime::UtcNow().Ticks()) + ".dat";
  WatchdogKit::InitANR(WatchdogKit::ANRCallbacks());
  // Set before the calls to the kit, so if one of them throws, the next record doesn't lead to a
  // second start.
  _started = true;
  CallKit("InvokeProxyCB", {ProxyCallback()});
  // The arguments are matched by position, so their order must stay; the 0 and the "1" are fixed
  // here and can't be changed by the record.
  CallKit("initAnr", {data.TimeoutCheckDuration, data.PausedTimeoutCheckDuration,
                      data.SuspendedTimeoutCheckDuration, data.CheckInterval, 0, data.MaxCallstackDepth,
                      data.RestartCount, data.RestartCount, data.ControlFlags, report, "1"});
  CallKit("enable", {data.WatchdogMode});
}

void AnrWatchCatController::TestAnr(int crashAfterSeconds) const {
  if (_started) CallKit("createANR", {crashAfterSeconds});
}

}  // namespace Quillon

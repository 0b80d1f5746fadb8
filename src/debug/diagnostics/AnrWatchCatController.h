#pragma once

#include "core/singletons/Singleton.h"
#include "engine/base/Describe.h"
#include "framework/IRemoteConfig.h"

namespace Quillon {

// Remote record; all but the first field go to the watchdog kit as they are.
struct AnrWatchCatData {
  static constexpr const char* RemoteConfigKey = "AnrWatchCatConfig";

  bool ShouldInitialize = true;
  float TimeoutCheckDuration = 5, PausedTimeoutCheckDuration = 0, SuspendedTimeoutCheckDuration = 0;
  float CheckInterval = 1;
  int MaxCallstackDepth = 0, RestartCount = 2, WatchdogMode = 1, ControlFlags = 0;
};
BOOST_DESCRIBE_STRUCT(AnrWatchCatData, (),
                      (ShouldInitialize, TimeoutCheckDuration, PausedTimeoutCheckDuration,
                       SuspendedTimeoutCheckDuration, CheckInterval, MaxCallstackDepth, RestartCount,
                       WatchdogMode, ControlFlags))

// The module that starts the watchdog kit, once a run, and shuts it down when the makers say so.
class AnrWatchCatController : public QuillonCore::Utilities::Singletons::Singleton<AnrWatchCatController> {
 public:
  void Initialize(IRemoteConfig& remoteConfig);
  // Also after the shut-down: the kit can't be started twice.
  bool IsRunning() const { return _started; }
  void TestAnr(int crashAfterSeconds) const;

 private:
  Engine::Task<void> ApplyRemoteConfigAsync();
  void Start(const AnrWatchCatData& data);

  IRemoteConfig* _remoteConfig = nullptr;
  bool _started = false;
};

}  // namespace Quillon

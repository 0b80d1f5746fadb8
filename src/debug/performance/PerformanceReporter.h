#pragma once

#include "debug/performance/FpsMonitor.h"
#include "framework/IRemoteConfig.h"

namespace Quillon {

// Runs the frame rate's monitor as its remote record says, from the first round of a run on. iOS only.
class PerformanceReporter {
 public:
  struct RemoteConfigData {
    static constexpr const char* RemoteConfigKey = "performance_reporter";
    FpsMonitor::Config Fps;
  };

  // Start-up step.
  static void AfterSceneLoad();
  static PerformanceReporter* Instance();  // nullptr before the first round

  explicit PerformanceReporter(IRemoteConfig& remoteConfig);

  bool IsAvailable() const { return _remoteConfig != nullptr; }
  const RemoteConfigData& Config() const { return _config; }
  Engine::Ref<FpsMonitor> Monitor() const { return _fpsMonitor; }  // absent until a record enables it

 private:
  static void DoInit(const std::string& roundData);
  Engine::Task<void> ApplyRemoteConfigAsync();

  IRemoteConfig* _remoteConfig = nullptr;
  RemoteConfigData _config;
  Engine::Ref<FpsMonitor> _fpsMonitor;
};
BOOST_DESCRIBE_STRUCT(PerformanceReporter::RemoteConfigData, (), (Fps))

}  // namespace Quillon

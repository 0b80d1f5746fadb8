#pragma once

#include "ads/AdTypes.h"
#include "debug/performance/TimeProvider.h"
#include "debug/performance/TimeStampedRingBuffer.h"
#include "engine/base/Describe.h"
#include "engine/flow/Task.h"

namespace Quillon {

// Measures the frame rate window by window and reports those in which it stayed low.
class FpsMonitor final : public Engine::Component {
 public:
  struct Config {
    bool Enabled = false;
    int FpsThreshold = 10;
    int RollingWindowDuration = 20;  // seconds
    int MaxEventsPerSession = 10;
  };
  struct LowFpsException : Engine::Error {
    LowFpsException() : Error("Low FPS detected") {}
  };

  void SetSessionStartTime(TimeProvider& timeProvider) { _timeProvider = timeProvider; }
  // Fails with OutOfRangeError when the window holds no frame at the target rate, or absurdly many.
  Engine::Task<void> Initialize(Config config);
  void StartMonitoring() { Restart(true); }
  void StopMonitoring() { Restart(false); }

  // A full-screen ad's frames are not the game's.
  void OnAdShown() { PauseMonitoring(_isShowingAd); }
  void OnAdHidden() { ResumeMonitoring(_isShowingAd); }

  const Config& Settings() const { return _config; }
  bool IsRunning() const { return _shouldRun; }
  int EventCount() const { return _eventCount; }
  void ResetEventCount() { _eventCount = 0; }

  void Update() override;
  void OnApplicationFocus(bool focus) override { SetAway(_isUnfocused, !focus); }
  void OnApplicationPause(bool paused) override { SetAway(_isPaused, paused); }

 private:
  void FollowAds();
  void OnAdsReinitialized(Ads::AdsPermissions) { FollowAds(); }
  void Restart(bool shouldRun);
  void PauseMonitoring(bool& reason);
  void ResumeMonitoring(bool& reason);
  void SetAway(bool& reason, bool away);
  bool IsCapped() const { return _eventCount >= _config.MaxEventsPerSession; }
  void JudgeWindow();
  float CalculateAverageFps() const;
  void NotifyLowFps(float average) const;

  Config _config;
  TimeStampedRingBuffer _fpsBuffer;
  int _eventCount = 0;
  bool _shouldRun = false;
  bool _isPaused = false, _isUnfocused = false, _isShowingAd = false;
  float _checkTimer = 0;
  bool _discardFrame = false;
  Engine::Ref<TimeProvider> _timeProvider;
};
BOOST_DESCRIBE_STRUCT(FpsMonitor::Config, (),
                      (Enabled, FpsThreshold, RollingWindowDuration, MaxEventsPerSession))

}  // namespace Quillon

/*
 * Samples the frame rate and, once per rolling window, reports an average below the threshold to
 * the log, analytics and Crashlytics. Initialize sizes the buffer and waits for the ads;
 * StartMonitoring then lets Update collect. Pause, lost focus and a shown ad have a flag each, and
 * sampling needs all of them clear. Coming back from one empties the buffer, so frames from before
 * the break do not count. The time provider must be set before the first report.
 */
#include "debug/performance/FpsMonitor.h"

#include <cmath>

#include "ads/Ads.h"
#include "ads/wrappers/InterstitialAd.h"
#include "ads/wrappers/RewardedAd.h"
#include "analytics/Analytics.h"
#include "engine/base/Application.h"
#include "engine/base/Log.h"
#include "engine/flow/Waits.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "framework/firebase/Firebase.h"
#include "platform/memory/MemoryCounters.h"

namespace Quillon {

using Engine::Time;
using Engine::Text::Format;

Engine::Task<void> FpsMonitor::Initialize(Config config) {
  constexpr int MostSamples = 1'000'000;  // hours of frames; the window is a remote value
  const int rate = Engine::Application::Current().targetFrameRate;
  // Widened before multiplying, so that a huge remote window cannot overflow int. A window of 20
  // seconds at 60 frames gives 1200 samples.
  const std::int64_t capacity = std::int64_t{config.RollingWindowDuration} * rate;
  if (capacity <= 0 || capacity > MostSamples) throw Engine::OutOfRangeError("capacity");
  _fpsBuffer = TimeStampedRingBuffer(int(capacity));
  _config = config;
  _checkTimer = 0;
  while (!Ads::Ads::UnsafeInstance()) {
    co_await Engine::RealSeconds(0.15, DestroyToken());
  }
  FollowAds();
}

// As soon as both units are there; they then stay for the run.
void FpsMonitor::FollowAds() {
  const auto ads = Ads::Ads::UnsafeInstance();
  if (!ads->Interstitial() || !ads->Rewarded())
    return ads->OnAdsReinitialized.AddOnce(this, &FpsMonitor::OnAdsReinitialized);
  ads->OnAdsReinitialized.Remove(this, &FpsMonitor::OnAdsReinitialized);
  for (Ads::IAdWrapper* unit :
       std::initializer_list<Ads::IAdWrapper*>{ads->Interstitial(), ads->Rewarded()}) {
    // AddOnce keeps a repeated Initialize from hooking the same method twice.
    unit->OnAdShown.AddOnce(this, &FpsMonitor::OnAdShown);
    unit->OnAdHidden.AddOnce(this, &FpsMonitor::OnAdHidden);
  }
}

void FpsMonitor::Restart(bool shouldRun) {
  _shouldRun = shouldRun;
  _fpsBuffer.Clear();
  _checkTimer = 0;
}

void FpsMonitor::PauseMonitoring(bool& reason) {
  reason = true;
  Engine::Log::Info("[PERF] Pausing FPS monitoring");
}

void FpsMonitor::ResumeMonitoring(bool& reason) {
  reason = false;
  // Passes the current state on, so resuming empties the window but does not start a monitor that
  // was stopped.
  Restart(_shouldRun);
  Engine::Log::Info("[PERF] Resuming FPS monitoring");
}

void FpsMonitor::SetAway(bool& reason, bool away) {
  if (!_shouldRun) return;
  if (away) return PauseMonitoring(reason);
  ResumeMonitoring(reason);
  _discardFrame = true;  // it spans the time away
}

void FpsMonitor::Update() {
  if (!_shouldRun || _isPaused || _isUnfocused || _isShowingAd || IsCapped()) return;
  // The flag is consumed only when no pause reason is left, so it is still set for the first frame
  // that would be sampled. A delta of zero has to go too, as the next line divides by it.
  if (std::exchange(_discardFrame, false) || Time::UnscaledDelta() <= 0) return;
  _fpsBuffer.Add(float(Time::Now()), 1 / Time::UnscaledDelta());
  _checkTimer += Time::UnscaledDelta();
  if (_checkTimer >= float(_config.RollingWindowDuration)) JudgeWindow();
}

void FpsMonitor::JudgeWindow() {
  _checkTimer = 0;
  const float average = CalculateAverageFps();
  Engine::Log::Info(Format("[PERF] Calculated average FPS: {0}", average));
  if (average >= float(_config.FpsThreshold)) return;
  // The next window starts empty, so the same slow frames are not reported twice.
  _fpsBuffer.Clear();
  ++_eventCount;
  NotifyLowFps(average);
  if (IsCapped()) StopMonitoring();
}

// Divided by the frames that there should have been, so half the target rate counts as a quarter of it.
float FpsMonitor::CalculateAverageFps() const {
  const float window = float(_config.RollingWindowDuration);
  float sum = 0;
  for (const float fps : _fpsBuffer.GetValuesInLastSeconds(float(Time::Now()), window)) {
    sum += fps;
  }
  // At a steady 30 frames, a target of 60 and a window of 20 seconds, 600 samples add up to 18000,
  // and 18000 / 1200 gives 15. No samples give 1000, far above the default threshold of 10, so an
  // empty window raises no report.
  return sum > 0 ? sum / (float(Engine::Application::Current().targetFrameRate) * window) : 1000;
}

void FpsMonitor::NotifyLowFps(float average) const {
  const double session =
      (Engine::DateTime::UtcNow() - _timeProvider->SessionStartTimeStampUtc()).TotalSeconds();
  const float foreground = _timeProvider->TotalForegroundTime();
  const auto memory = Platform::MemoryCounters::Now();

  Debug::LogWarning(Format("[PERF] FPS: {0:F2}, Session Duration: {1:F2}s, Event Count: {2}", average,
                           session, _eventCount));
  Analytics::Analytics::SendLowFpsAnalytic(int(average), std::trunc(session), foreground, memory.allocated,
                                           memory.reserved, memory.heap, _eventCount);
  Firebase::Crashlytics().LogAsync(
      Format("[PERF] Low FPS: {0:F2}, report {1}; session {2:F2}s, foreground {3:F2}s; "
             "allocated {4:F2} MiB, reserved {5:F2} MiB, heap {6:F2} MiB",
             average, _eventCount, session, foreground, memory.allocated, memory.reserved, memory.heap));
  Firebase::Crashlytics().LogExceptionAsync(std::make_exception_ptr(LowFpsException()));
}

}  // namespace Quillon

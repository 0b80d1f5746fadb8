/*
 * Supplies the time of day, the steady time and the time of the frame loop. Clock::Current picks
 * the run's replacement if one is set, else the machine's clock, which also serves when there is
 * no run. The Time methods read and set fields of the run's FrameTime, which Run::Step brings up
 * to date before it runs the frame.
 */
#include "engine/base/Time.h"

#include <atomic>
#include <chrono>
#include <ctime>

#include "engine/base/FrameTime.h"
#include "engine/base/Run.h"

namespace Engine {

namespace {

constexpr std::int64_t TicksOfUnixEpoch = 621'355'968'000'000'000;
constexpr std::int64_t TicksPerSecond = 10'000'000;

class MachineClock final : public Clock {
 public:
  std::int64_t UtcTicks() override {
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return TicksOfUnixEpoch + std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() / 100;
  }
  double SteadySeconds() override {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
  }
  // In this order, a delay between the two readings can't pass for sleep.
  double SecondsAsleep() override {
    timespec withSleep{};
    // This clock runs on during suspension and the steady one doesn't, so the difference is the
    // time asleep. Without any sleep it can come out a hair below zero, as the steady clock is
    // read later.
    clock_gettime(CLOCK_BOOTTIME, &withSleep);
    return static_cast<double>(withSleep.tv_sec) + static_cast<double>(withSleep.tv_nsec) / 1e9 -
           SteadySeconds();
  }
  std::int64_t LocalOffsetTicks(std::int64_t utcTicks) override {
    FollowTheTraveller();
    const std::time_t seconds = (utcTicks - TicksOfUnixEpoch) / TicksPerSecond;
    std::tm local{};
    localtime_r(&seconds, &local);
    // tm_gmtoff is in seconds and includes daylight saving: one hour ahead is 3600 * 10,000,000
    // ticks.
    return local.tm_gmtoff * TicksPerSecond;
  }

 private:
  // localtime_r keeps the time zone that it met first. Looking for another costs as much as many calls.
  void FollowTheTraveller() {
    const auto second = static_cast<std::int64_t>(SteadySeconds());
    // The first call in a new second stores it and reads the zone again; later calls in that
    // second find it there and skip the work.
    if (_zoneReadIn.exchange(second) != second) tzset();
  }

  std::atomic<std::int64_t> _zoneReadIn{-1};
};

struct ClockChoice {
  MachineClock machine;
  std::atomic<Clock*> replacement{nullptr};
};

RunLocal<ClockChoice> choice;

}  // namespace

Clock& Clock::Current() {
  if (!Run::Exists()) {
    // The run's choice can't be asked here, since RunLocal throws without a run.
    static MachineClock outsideRun;
    return outsideRun;
  }
  ClockChoice& clocks = choice.Get();
  // Read once, so that a Replace from another thread can't turn it null between the test and the
  // use.
  Clock* replacement = clocks.replacement;
  return replacement ? *replacement : clocks.machine;
}

void Clock::Replace(Clock* clock) {
  choice->replacement = clock;
}

FrameTime& FrameTime::Current() {
  static RunLocal<FrameTime> time;
  return time.Get();
}

float Time::Delta() {
  const FrameTime& time = FrameTime::Current();
  return time.inFixedStep ? FixedStep() : time.delta;
}
float Time::UnscaledDelta() {
  return FrameTime::Current().unscaledDelta;
}
double Time::Now() {
  return FrameTime::Current().now;
}
double Time::UnscaledNow() {
  return FrameTime::Current().unscaledNow;
}
std::int64_t Time::Frame() {
  return FrameTime::Current().frame;
}
float Time::Scale() {
  return FrameTime::Current().scale;
}
void Time::SetScale(float scale) {
  // Run::Step has already worked out this frame's delta, so a new scale shows in Delta from the
  // next frame on.
  FrameTime::Current().scale = scale < 0 ? 0 : scale;
}

}  // namespace Engine

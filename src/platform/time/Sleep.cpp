#include "platform/time/Sleep.h"

#include <algorithm>
#include <ctime>

#include "engine/base/Run.h"

namespace Platform {
namespace {

double SecondsOn(clockid_t clock) {
  timespec time{};
  clock_gettime(clock, &time);
  return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

// In this order, a delay between the two readings can't pass for sleep.
double AsleepSinceBoot() {
  const double withSleep = SecondsOn(CLOCK_BOOTTIME);
  return withSleep - SecondsOn(CLOCK_MONOTONIC);
}

struct SleepTaken {
  double upTo = AsleepSinceBoot();
};

}  // namespace

int TakeSecondsAsleep() {
  static Engine::RunLocal<SleepTaken> taken;
  const int seconds = std::max(0, static_cast<int>(AsleepSinceBoot() - taken->upTo));
  taken->upTo += seconds;
  return seconds;
}

}  // namespace Platform

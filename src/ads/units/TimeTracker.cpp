/*
 * Collects load times and the failures before each success, and tells listeners after the figures
 * are updated. Failed attempts and their waits pile up until a success takes them over.
 */
#include "ads/units/TimeTracker.h"

#include <cmath>
#include <numeric>

#include "engine/values/Rounding.h"

namespace Ads {

static double MeanLoadTime(const std::vector<std::int64_t>& times, double otherwise) {
  return times.empty() ? otherwise : std::accumulate(times.begin(), times.end(), 0.0) / times.size();
}

void TimeTracker::SetSuccessLoadedTime(std::int64_t loadTime) {
  // A failure of 2000 ms with a 10 s wait leaves 12000; a success of 1500 ms is then stored as
  // 13500, and the sum starts again at 0.
  _successfulLoadTimes.push_back(loadTime + std::exchange(_failureTime, 0));
  // Opens the count for the next success, so this list is always one longer than that of the
  // successes and back() is valid.
  _failureCountBeforeSuccess.push_back(0);
  OnSetSuccessLoadedTime();
}

void TimeTracker::SetFailureLoadedTime(std::int64_t loadTime) {
  _failedLoadTimes.push_back(loadTime);
  ++_failureCountBeforeSuccess.back();
  const std::int64_t waitSeconds =
      std::isinf(_tryAgainTimeInSeconds) ? 0 : Engine::ToWhole(_tryAgainTimeInSeconds);
  _failureTime += loadTime + 1000 * waitSeconds;
  OnSetFailureLoadedTime();
}

double TimeTracker::AverageSuccessfulLoadTime() const {
  return MeanLoadTime(_successfulLoadTimes, -1);
}

double TimeTracker::AverageFailureLoadTime() const {
  return MeanLoadTime(_failedLoadTimes, 0);
}

std::pair<std::int64_t, int> TimeTracker::GetLastLoadingTimeAndTries() const {
  if (_successfulLoadTimes.empty()) return {-1, -1};
  return {_successfulLoadTimes.back(), _failureCountBeforeSuccess[_successfulLoadTimes.size() - 1]};
}

}  // namespace Ads

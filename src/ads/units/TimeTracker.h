#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "engine/base/Callback.h"

namespace Ads {

// How long this run's advertisements took to load, in milliseconds. A success counts everything since the one
// before: the attempts without fill, the waits after them, and the last attempt.
class TimeTracker {
 public:
  explicit TimeTracker(float tryAgainTimeInSeconds) : _tryAgainTimeInSeconds(tryAgainTimeInSeconds) {}

  Engine::CallbackList<> OnSetSuccessLoadedTime, OnSetFailureLoadedTime;

  void SetSuccessLoadedTime(std::int64_t loadTime);
  void SetFailureLoadedTime(std::int64_t loadTime);

  int FailedLoadAttempts() const { return static_cast<int>(_failedLoadTimes.size()); }
  double AverageSuccessfulLoadTime() const;  // -1 without one
  double AverageFailureLoadTime() const;     // 0 without one
  // Of the last success, with the failures before it; -1 and -1 without one.
  std::pair<std::int64_t, int> GetLastLoadingTimeAndTries() const;

  const std::vector<std::int64_t>& SuccessfulLoadTimes() const { return _successfulLoadTimes; }
  const std::vector<std::int64_t>& FailedLoadTimes() const { return _failedLoadTimes; }
  // For each success, and for the one that is still to come.
  const std::vector<int>& FailuresBeforeSuccess() const { return _failureCountBeforeSuccess; }

 private:
  float _tryAgainTimeInSeconds;
  std::vector<std::int64_t> _successfulLoadTimes, _failedLoadTimes;
  std::int64_t _failureTime = 0;
  std::vector<int> _failureCountBeforeSuccess{0};
};

}  // namespace Ads

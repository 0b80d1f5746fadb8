#pragma once

#include <string>

#include "ads/units/TimeTracker.h"
#include "engine/base/Describe.h"

namespace Ads {

struct AdMetricsData {
  std::int64_t AverageLoadingTime = -1, AverageFailureTime = 0;  // milliseconds
  int FailedAttempts = 0;
};
BOOST_DESCRIBE_STRUCT(AdMetricsData, (), (AverageLoadingTime, AverageFailureTime, FailedAttempts))

// Keeps a summary of this run's load times stored, and reports the one that an earlier run left.
class AdMetricsTracker final : public Engine::Mortal {
 public:
  // Mean seconds of the successes and of the failures, and the number of failures.
  using Report = Engine::Callback<int, int, int>;

  AdMetricsTracker(std::string storeAnalyticDataTimeKey, const Report& onSendAnalytic,
                   float tryAgainTimeInSeconds, bool shouldSentMetricsEvent);

  ::Ads::TimeTracker& TimeTracker() { return _timeTracker; }
  const ::Ads::TimeTracker& TimeTracker() const { return _timeTracker; }
  std::pair<int, int> GetLastLoadingTimeAndTries() const;  // in seconds

 private:
  void SendStored(const Report& onSendAnalytic);
  void Save();

  std::string _storeAnalyticDataTimeKey;
  ::Ads::TimeTracker _timeTracker;
};

}  // namespace Ads

/*
 * Carries load-time averages from one run to a later one through DataCache. If metrics are wanted,
 * the constructor first reports and removes the stored summary. It then hooks Save to both results
 * of the time tracker, so that each new result overwrites the summary under the same key.
 */
#include "ads/units/AdMetricsTracker.h"

#include "engine/values/Rounding.h"
#include "framework/storage/DataCache.h"

namespace Ads {

using Quillon::DataCache;

// Turns milliseconds into whole seconds, so 2600 gives 3. The mark -1 passes unchanged; divided
// and rounded it would turn into 0 and look like a real time.
static int RoundAverage(std::int64_t milliseconds) {
  return milliseconds == -1 ? -1 : Engine::RoundToWhole(static_cast<float>(milliseconds) / 1000);
}

AdMetricsTracker::AdMetricsTracker(std::string storeAnalyticDataTimeKey, const Report& onSendAnalytic,
                                   float tryAgainTimeInSeconds, bool shouldSentMetricsEvent)
    : _storeAnalyticDataTimeKey(std::move(storeAnalyticDataTimeKey)), _timeTracker(tryAgainTimeInSeconds) {
  // Checks the member, because the parameter has already been moved from.
  if (_storeAnalyticDataTimeKey.empty())
    throw Engine::ArgumentError("The _storeAnalyticDataTimeKey cannot be empty or null");
  if (shouldSentMetricsEvent) SendStored(onSendAnalytic);
  _timeTracker.OnSetSuccessLoadedTime.Add(this, &AdMetricsTracker::Save);
  _timeTracker.OnSetFailureLoadedTime.Add(this, &AdMetricsTracker::Save);
}

std::pair<int, int> AdMetricsTracker::GetLastLoadingTimeAndTries() const {
  const auto [milliseconds, tries] = _timeTracker.GetLastLoadingTimeAndTries();
  return {RoundAverage(milliseconds), tries};
}

void AdMetricsTracker::SendStored(const Report& onSendAnalytic) {
  if (!DataCache::HasData(_storeAnalyticDataTimeKey)) return;
  if (const auto stored = DataCache::LoadData<AdMetricsData>(_storeAnalyticDataTimeKey)) {
    onSendAnalytic(RoundAverage(stored->AverageLoadingTime), RoundAverage(stored->AverageFailureTime),
                   stored->FailedAttempts);
  }
  // Also removes a summary that could not be loaded, and keeps the next run from reporting the
  // same one again.
  DataCache::RemoveData(_storeAnalyticDataTimeKey);
}

void AdMetricsTracker::Save() {
  const AdMetricsData summary{Engine::ToWhole<std::int64_t>(_timeTracker.AverageSuccessfulLoadTime()),
                              Engine::ToWhole<std::int64_t>(_timeTracker.AverageFailureLoadTime()),
                              _timeTracker.FailedLoadAttempts()};
  DataCache::SaveData(_storeAnalyticDataTimeKey, summary, true);
}

}  // namespace Ads

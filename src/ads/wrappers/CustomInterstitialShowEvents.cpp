/*
 * Counts requests by event name against a target, and saves the counts after each request that is
 * counted.
 */
#include "ads/wrappers/CustomInterstitialShowEvents.h"

#include "framework/storage/DataCache.h"

namespace Ads {

CustomInterstitialShowEvents::CustomInterstitialShowEvents(Counters targetCounters)
    : TargetEventCounters(std::move(targetCounters)) {
  LoadData();
}

bool CustomInterstitialShowEvents::RegisterEvent(const std::string& eventName) {
  const auto target = TargetEventCounters.find(eventName);
  // Unknown names are neither counted nor saved.
  if (target == TargetEventCounters.end()) return false;
  int& count = _data.EventCounters[eventName];
  // With a target of 3 the answers are no, no, yes, and the count returns to 0. The sum is made in
  // long long so that a stored count at the limit of int can't overflow.
  const bool reached = count + 1LL >= target->second;
  count = reached ? 0 : count + 1;
  SaveData();
  return reached;
}

void CustomInterstitialShowEvents::LoadData() {
  _data = Quillon::DataCache::LoadData<Data>(DataKey).value_or(Data());
}

void CustomInterstitialShowEvents::SaveData() const {
  Quillon::DataCache::SaveData(DataKey, _data, true);
}

}  // namespace Ads

/*
 * Counts interstitials and, when the count reaches the configured threshold, logs the player's
 * cumulative revenue to Firebase and starts counting from zero. The count is kept in the data
 * cache and read back on construction, so it goes on from one run to the next. The threshold is
 * not stored there and comes with UpdateConfiguration.
 */
#include "ads/revenue/InterstitialBasedLtvSender.h"

#include "ads/AddCapped.h"
#include "ads/config/AdsConstants.h"
#include "analytics/customevents/ICustomEventLib.h"
#include "framework/Debug.h"
#include "framework/storage/DataCache.h"

namespace Ads::PaidEvents {

using Quillon::DataCache;

InterstitialBasedLtvSender::InterstitialBasedLtvSender(Quillon::IFirebaseAnalytics& firebaseAnalytics)
    : _firebaseAnalytics(firebaseAnalytics),
      _aggregatorData(
          DataCache::LoadData<AggregatorData>(AggregatorData::DataKey).value_or(AggregatorData())) {}

void InterstitialBasedLtvSender::UpdateConfiguration(const RemoteConfigData& data) {
  _countThreshold = data.InterLtvTriggerCount;
  Quillon::Debug::Log(Engine::Text::Format("[LTV] {0} updated threshold to {1}", "InterstitialBasedLtvSender",
                                           _countThreshold));
}

void InterstitialBasedLtvSender::AggregateEvent(std::int64_t, QZAdType adType, const std::string&) {
  if (adType != QZAdType::Interstitial) return;
  _aggregatorData.InterstitialCount = AddCapped(_aggregatorData.InterstitialCount, 1);
  // Sending has already removed the stored count, so saving is left to the other case. With a
  // threshold of 3 the first two interstitials save 1 and 2, and the third sends and clears.
  if (!TryEvaluateAndSendEvent()) DataCache::SaveData(AggregatorData::DataKey, _aggregatorData, true);
}

bool InterstitialBasedLtvSender::TryEvaluateAndSendEvent() {
  if (_aggregatorData.InterstitialCount < _countThreshold) return false;
  // This only starts the logging. The count is cleared without waiting for the outcome.
  SendEvent();
  ClearData();
  return true;
}

void InterstitialBasedLtvSender::SendEvent() const {
  const auto played = Quillon::CustomEvents::ICustomEventLib::Current();
  // Without an event library the value sent is 0.
  const Engine::Decimal dollars =
      AdsConstants::MicroDollarsToDollars() * (played ? played->CumulativeLtv() : 0);
  _firebaseAnalytics.LogEventAsync(EventName, {{"value", dollars.ToDouble()}, {"currency", "USD"}}).Detach();
}

void InterstitialBasedLtvSender::ClearData() {
  _aggregatorData = {};
  DataCache::RemoveData(AggregatorData::DataKey);
}

std::string InterstitialBasedLtvSender::PrintData() const {
  return DataCache::Serialize(_aggregatorData, true);
}

}  // namespace Ads::PaidEvents

/*
 * Adds up the revenue of each paid event, counts the interstitials among them, and reports the sum
 * once both thresholds are reached. Every event changes the numbers, may report and reset them,
 * and then hands a copy to the background writer.
 */
#include "ads/revenue/LightweightInterstitialBasedPaidEventsAggregator.h"

#include "ads/AddCapped.h"
#include "ads/config/AdsConstants.h"
#include "engine/storage/AssetForms.h"
#include "framework/Debug.h"
#include "framework/Guarded.h"

namespace Ads::PaidEvents {

void LightweightInterstitialBasedPaidEventsAggregator::UpdateConfiguration(const RemoteConfigData& data) {
  _countThreshold = data.Inter25TriggerCount;
  // A missing value threshold becomes 0, which leaves the interstitial count to decide for any sum
  // that is not negative.
  _valueThreshold = data.Inter25Threshold.value_or(0);
  Quillon::Debug::Log(Engine::Text::Format("[LTV] {0} updated threshold to ${1:#.##} or μ${2}",
                                           "LightweightInterstitialBasedPaidEventsAggregator",
                                           data.Inter25Threshold, _valueThreshold));
}

void LightweightInterstitialBasedPaidEventsAggregator::AggregateEvent(std::int64_t valueMicros,
                                                                      QZAdType adType, const std::string&) {
  // Micros are millionths, so 1500000 adds 1.5 dollars.
  _data.Revenue += AdsConstants::MicroDollarsToDollars() * valueMicros;
  if (adType == QZAdType::Interstitial) _data.Triggers = AddCapped(_data.Triggers, 1);
  // The reset comes before the write. Otherwise the file would keep a sum already reported, and
  // the next run would load it.
  if (TryEvaluateAndSendEvent(false)) ClearData();
  // Data and path are captured by value, so later events cannot change what this write stores.
  _writer.Write([data = _data, path = _dataPath] { data.SaveData(path); });
}

bool LightweightInterstitialBasedPaidEventsAggregator::TryEvaluateAndSendEvent(bool force) const {
  // Reaching a threshold is enough: with 10 and 0.5 dollars, 10 interstitials and 0.5 dollars
  // pass, but 10 and 0.49 do not. Force skips both tests.
  if (!force && (_data.Triggers < _countThreshold || _data.Revenue < _valueThreshold)) return false;
  const double value = _data.Revenue.ToDouble();
  const auto tell = [&] {
    _firebaseAnalytics.LogEvent("qz_inter25_last24hr", {{"value", value}, {"currency", "USD"}});
  };
  // On failure the numbers stay, the next event tries again, and Facebook is not told of a sum
  // that Firebase did not get.
  if (!Quillon::Guarded("A sum of revenue can't be sent", tell)) return false;
  if (_facebookManager)
    _facebookManager
        ->LogAppEventAsync("fb_mobile_level_achieved", static_cast<float>(value), {{"currency", "USD"}})
        .Detach();
  return true;
}

std::string LightweightInterstitialBasedPaidEventsAggregator::PrintData() const {
  return Engine::Json::Write(_data, {.indented = true});
}

}  // namespace Ads::PaidEvents

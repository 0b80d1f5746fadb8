/*
 * Adds up ad revenue until it reaches a threshold, then logs the sum as one purchase and starts
 * again from zero. The running sum is kept in the cache between events, so it survives a restart.
 * On request the same amount also goes to Firebase as an event of its own.
 */
#include "ads/revenue/FacebookPaidEventsAggregator.h"

#include "ads/AddCapped.h"
#include "ads/config/AdsConstants.h"
#include "framework/Debug.h"
#include "framework/Guarded.h"
#include "framework/storage/DataCache.h"

namespace Ads::PaidEvents {

using Quillon::DataCache;

FacebookPaidEventsAggregator::FacebookPaidEventsAggregator(Analytics::IFacebookManager& facebookManager,
                                                           Quillon::IFirebaseAnalytics& firebaseAnalytics)
    : _facebookManager(facebookManager),
      _firebaseAnalytics(firebaseAnalytics),
      _data(DataCache::LoadData<PaidData>(PaidData::PrefsKey).value_or(PaidData())) {}

void FacebookPaidEventsAggregator::UpdateConfiguration(const RemoteConfigData& data) {
  _threshold =
      data.FbAggregatorThreshold.value_or(DefaultThreshold()) * AdsConstants::DollarsToMicroDollars();
  Quillon::Debug::Log(Engine::Text::Format("[LTV] {0} updated threshold to ${1:#.##} or μ${2}",
                                           "FacebookPaidEventsAggregator", data.FbAggregatorThreshold,
                                           _threshold));
  _shouldSendToOtherProviders = data.ShouldSendFbIapToOtherProviders;
}

void FacebookPaidEventsAggregator::AggregateEvent(std::int64_t valueMicros, QZAdType, const std::string&) {
  _data.TotalMicros = AddCapped(_data.TotalMicros, valueMicros);
  // After a report ClearData has already removed the stored sum, so only an unsent one is saved.
  if (!TryEvaluateAndSendEvent(false)) DataCache::SaveData(PaidData::PrefsKey, _data, true);
}

bool FacebookPaidEventsAggregator::TryEvaluateAndSendEvent(bool force) {
  // A sum equal to the threshold is enough. Force passes over the threshold, but a sum of zero is
  // not reported even then.
  if (_data.TotalMicros == 0 || (!force && _threshold > _data.TotalMicros)) return false;
  // Sending reads _data, so it must come before the clearing.
  SendEventToFacebookAsPurchase();
  ClearData();
  return true;
}

void FacebookPaidEventsAggregator::SendEventToFacebookAsPurchase() const {
  const Engine::Decimal amount = AdsConstants::MicroDollarsToDollars() * _data.TotalMicros;
  // Detached: nobody waits for the outcome, and the sum is cleared whatever it is.
  _facebookManager.LogPurchaseAsync(amount, "USD", {{"source", "FacebookPaidEventsAggregator"}}).Detach();
  if (!_shouldSendToOtherProviders) return;
  // The trip through float gives the duplicate the same rounding: 0.4 becomes about 0.400000006.
  const double asFacebookGotIt = static_cast<float>(amount.ToDouble());
  // An exception leaving this call would keep TryEvaluateAndSendEvent from clearing the sum, and
  // the purchase just logged would be counted again in the next one.
  Quillon::Guarded("A sum of revenue can't be sent", [&] {
    _firebaseAnalytics.LogEvent(FirebaseDuplicateEventName,
                                {{"value", asFacebookGotIt}, {"currency", "USD"}});
  });
}

void FacebookPaidEventsAggregator::ClearData() {
  _data = {};
  DataCache::RemoveData(PaidData::PrefsKey);
}

std::string FacebookPaidEventsAggregator::PrintData() const {
  return DataCache::Serialize(_data, true);
}

}  // namespace Ads::PaidEvents

/*
 * Adds each payment to a total, a sum per network and a sum per ad type, and sends them all as one
 * event once the total reaches the threshold. Unsent sums are stored after each payment and loaded
 * at the next start. They are cleared only after the sending has succeeded.
 */
#include "ads/revenue/FirebasePaidEventsAggregator.h"

#include "ads/AddCapped.h"
#include "ads/config/AdsConstants.h"
#include "analytics/firebase/FirebaseDataTruncator.h"
#include "analytics/firebase/FirebaseDataValidator.h"
#include "analytics/firebase/FirebaseProvider.h"
#include "engine/base/Application.h"
#include "framework/Debug.h"
#include "framework/Guarded.h"
#include "framework/storage/DataCache.h"
#include "platform/firebase/AnalyticsService.h"

namespace Ads::PaidEvents {

using Quillon::DataCache;

FirebasePaidEventsAggregator::FirebasePaidEventsAggregator()
    : _data(DataCache::LoadData<PaidData>(PaidData::PrefsKey).value_or(PaidData())) {
  // Forced, as the remainder is usually below the threshold. If it fails nothing is lost, for
  // AggregateEvent has stored the sums already.
  Engine::Application::Current().quitting.Add(this, [this] { TryEvaluateAndSendEvent(true); });
}

void FirebasePaidEventsAggregator::UpdateConfiguration(const RemoteConfigData& data) {
  _threshold = data.FirebaseThreshold * AdsConstants::DollarsToMicroDollars();
  Quillon::Debug::Log(Engine::Text::Format("[LTV] {0} updated threshold to ${1:#.##} or micro${2}",
                                           "FirebasePaidEventsAggregator", data.FirebaseThreshold,
                                           _threshold));
}

void FirebasePaidEventsAggregator::AggregateEvent(std::int64_t valueMicros, QZAdType adType,
                                                  const std::string& adapterClassName) {
  // The same amount enters three sums, so the types add up to the total, and so do the networks,
  // as long as no sum hits its cap.
  const auto add = [valueMicros](std::int64_t& sum) { sum = AddCapped(sum, valueMicros); };
  add(_data.TotalMicros);
  add(_data.PerNetwork[EnsureClassNameOnly(adapterClassName)]);
  add(_data.PerType[Quillon::QzAdToString(adType)]);
  if (!TryEvaluateAndSendEvent(false)) DataCache::SaveData(PaidData::PrefsKey, _data, true);
}

bool FirebasePaidEventsAggregator::TryEvaluateAndSendEvent(bool force) {
  if (_data.TotalMicros == 0 || (!force && _threshold > _data.TotalMicros)) return false;
  // On failure the sums stay and false is returned, which makes AggregateEvent save them; the next
  // payment tries again with the larger total.
  if (!Quillon::Guarded("A sum of revenue can't be sent", SendEventToFirebase, _data)) return false;
  ClearData();
  return true;
}

// Straight to the service: at the application's end there is no time to wait for anything.
void FirebasePaidEventsAggregator::SendEventToFirebase(const PaidData& data) {
  using namespace Analytics;
  // The total goes in first and under a fixed name, so it is reported even if no other sum gets a
  // valid one.
  Platform::EventParameters parameters{{TotalParameterKey, data.TotalMicros}};
  for (const auto* sums : {&data.PerType, &data.PerNetwork}) {
    for (const auto& [key, micros] : *sums) {
      // Network and type names become parameter names, so unfit characters are replaced before the
      // length is cut. A name that still fails the validation is left out; its amount remains in
      // the total.
      const std::string name =
          FirebaseDataTruncator::TruncateParameterName(FirebaseProvider::ReplaceInvalidCharacters(key));
      if (FirebaseDataValidator::ValidateParameterName(EventName, name)) parameters.push_back({name, micros});
    }
  }
  Platform::AnalyticsService::Current().LogEvent(EventName, parameters);
}

void FirebasePaidEventsAggregator::ClearData() {
  // Memory and cache are emptied together; otherwise the next launch would load sums that were
  // already reported.
  _data = {};
  DataCache::RemoveData(PaidData::PrefsKey);
}

std::string FirebasePaidEventsAggregator::PrintData() const {
  return DataCache::Serialize(_data, true);
}

}  // namespace Ads::PaidEvents

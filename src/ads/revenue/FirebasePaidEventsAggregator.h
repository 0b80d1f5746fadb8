/*
 * Declares an aggregator that keeps its sums broken down as well as in total, with one threshold
 * for the total alone. Reaching it sends and clears the breakdown too.
 */
#pragma once

#include "ads/revenue/IPaidEventsAggregator.h"
#include "engine/base/Life.h"
#include "engine/base/OrderedMap.h"

namespace Ads::PaidEvents {

// Sums in all, by kind and by network. What is left when the application quits is sent too.
class FirebasePaidEventsAggregator final : public IPaidEventsAggregator, public Engine::Mortal {
 public:
  static constexpr const char* EventName = "ad_revenue_agg";
  static constexpr const char* TotalParameterKey = "valuemicros";

  struct PaidData {
    static constexpr const char* PrefsKey = "ad_revenue_agg";
    std::int64_t TotalMicros = 0;
    // Keyed by ad type and by bare class name; an entry comes into being with its first payment.
    Engine::OrderedMap<std::string, std::int64_t> PerType, PerNetwork;
  };

  FirebasePaidEventsAggregator();

  // Cuts off everything up to the last dot: "a.b.Name" gives "Name". Without a dot rfind returns
  // npos, and npos + 1 wraps to 0, so the whole name is kept.
  static std::string EnsureClassNameOnly(const std::string& name) { return name.substr(name.rfind('.') + 1); }
  const Engine::Decimal& Threshold() const { return _threshold; }  // millionths

  void AggregateEvent(std::int64_t valueMicros, QZAdType adType,
                      const std::string& adapterClassName) override;
  void UpdateConfiguration(const RemoteConfigData& data) override;
  void ClearData() override;
  std::string PrintData() const override;
  bool TryEvaluateAndSendEvent(bool force);

 private:
  // Static and given the sums, so it cannot change them; clearing is left to the caller.
  static void SendEventToFirebase(const PaidData& data);

  PaidData _data;
  Engine::Decimal _threshold;
};
BOOST_DESCRIBE_STRUCT(FirebasePaidEventsAggregator::PaidData, (), (TotalMicros, PerType, PerNetwork))

}  // namespace Ads::PaidEvents

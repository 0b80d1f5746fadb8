/*
 * Declares an aggregator with a single running total, the threshold it is measured against and the
 * two services that receive it. AggregateEvent tests the total after each addition; a caller can
 * also force a report.
 */
#pragma once

#include "ads/revenue/IPaidEventsAggregator.h"
#include "analytics/facebook/IFacebookManager.h"
#include "framework/firebase/IFirebaseAnalytics.h"

namespace Ads::PaidEvents {

// Reports the sum to Facebook as a purchase.
class FacebookPaidEventsAggregator final : public IPaidEventsAggregator {
 public:
  static constexpr const char* FirebaseDuplicateEventName = "qz_fb_ad_revenue_agg";

  // What is stored between launches.
  struct PaidData {
    static constexpr const char* PrefsKey = "fb_ad_revenue_agg";
    std::int64_t TotalMicros = 0;
  };

  FacebookPaidEventsAggregator(Analytics::IFacebookManager& facebookManager,
                               Quillon::IFirebaseAnalytics& firebaseAnalytics);

  static Engine::Decimal DefaultThreshold() { return Engine::Decimal::Parse("0.4"); }  // dollars
  const Engine::Decimal& Threshold() const { return _threshold; }                      // millionths
  bool ShouldSendToOtherProviders() const { return _shouldSendToOtherProviders; }

  void AggregateEvent(std::int64_t valueMicros, QZAdType, const std::string&) override;
  void UpdateConfiguration(const RemoteConfigData& data) override;
  void ClearData() override;
  std::string PrintData() const override;
  // True if a sum was reported and cleared, false if it was kept.
  bool TryEvaluateAndSendEvent(bool force);

 private:
  void SendEventToFacebookAsPurchase() const;

  // Both services are borrowed and must outlive the aggregator.
  Analytics::IFacebookManager& _facebookManager;
  Quillon::IFirebaseAnalytics& _firebaseAnalytics;
  // Matches the stored record after each AggregateEvent; once reported, it is empty and the record
  // is gone.
  PaidData _data;
  Engine::Decimal _threshold;
  bool _shouldSendToOtherProviders = false;
};
// Boost.Describe lists only the members named here, so a new field of PaidData has to be added as
// well.
BOOST_DESCRIBE_STRUCT(FacebookPaidEventsAggregator::PaidData, (), (TotalMicros))

}  // namespace Ads::PaidEvents

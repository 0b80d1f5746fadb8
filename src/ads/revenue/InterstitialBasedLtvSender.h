/*
 * Declares an aggregator that keeps a stored count of interstitials and compares it with a
 * threshold from the remote settings.
 */
#pragma once

#include "ads/revenue/IPaidEventsAggregator.h"
#include "framework/firebase/IFirebaseAnalytics.h"

namespace Ads::PaidEvents {

// With every so many interstitials, reports all that the player has earned the game so far.
class InterstitialBasedLtvSender final : public IPaidEventsAggregator {
 public:
  static constexpr const char* EventName = "inter10_shown_ltv";

  struct AggregatorData {
    static constexpr const char* DataKey = "inter_based_ltv_sender_data";
    int InterstitialCount = 0;
  };

  explicit InterstitialBasedLtvSender(Quillon::IFirebaseAnalytics& firebaseAnalytics);

  int CountThreshold() const { return _countThreshold; }

  void AggregateEvent(std::int64_t, QZAdType adType, const std::string&) override;
  void UpdateConfiguration(const RemoteConfigData& data) override;
  void ClearData() override;
  std::string PrintData() const override;
  // True means that the event went out and the count was cleared, so the caller must not store the
  // count afterwards.
  bool TryEvaluateAndSendEvent();

 private:
  void SendEvent() const;

  // Not owned, so it must outlive this object.
  Quillon::IFirebaseAnalytics& _firebaseAnalytics;
  AggregatorData _aggregatorData;
  // While this is 0, any count is enough to send.
  int _countThreshold = 0;
};
// A field added to the struct must be listed here too, or code that walks the description will not
// see it.
BOOST_DESCRIBE_STRUCT(InterstitialBasedLtvSender::AggregatorData, (), (InterstitialCount))

}  // namespace Ads::PaidEvents

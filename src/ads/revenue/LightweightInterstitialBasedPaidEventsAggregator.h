#pragma once

#include "ads/revenue/IPaidEventsAggregator.h"
#include "ads/revenue/Inter25Data.h"
#include "analytics/facebook/IFacebookManager.h"
#include "engine/storage/BackgroundWriter.h"
#include "framework/firebase/IFirebaseAnalytics.h"

namespace Ads::PaidEvents {

// Reports the revenue of all kinds once there were enough interstitials and it is high enough.
class LightweightInterstitialBasedPaidEventsAggregator final : public IPaidEventsAggregator {
 public:
  // Without a Facebook manager only Firebase is told.
  LightweightInterstitialBasedPaidEventsAggregator(Quillon::IFirebaseAnalytics& firebaseAnalytics,
                                                   Analytics::IFacebookManager* facebookManager,
                                                   std::string dataPath)
      : _firebaseAnalytics(firebaseAnalytics),
        _facebookManager(facebookManager),
        _dataPath(std::move(dataPath)),
        _data(Inter25Data::LoadData(_dataPath)) {}

  int CountThreshold() const { return _countThreshold; }
  const Engine::Decimal& ValueThreshold() const { return _valueThreshold; }  // dollars

  void AggregateEvent(std::int64_t valueMicros, QZAdType adType, const std::string&) override;
  void UpdateConfiguration(const RemoteConfigData& data) override;
  void ClearData() override { _data = {}; }  // the file follows with the next event
  std::string PrintData() const override;
  bool TryEvaluateAndSendEvent(bool force) const;  // the numbers stay

 private:
  Quillon::IFirebaseAnalytics& _firebaseAnalytics;
  Analytics::IFacebookManager* _facebookManager;
  std::string _dataPath;
  Inter25Data _data;
  Engine::BackgroundWriter _writer;  // after every event, beside a banner every few seconds
  int _countThreshold = 0;
  Engine::Decimal _valueThreshold;
};

}  // namespace Ads::PaidEvents

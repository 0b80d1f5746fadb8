#pragma once

#include "ads/revenue/PaidEventsAggregatorController.h"
#include "framework/AppDeclination.h"

namespace Ads::PaidEvents {

// Reports what each advertisement earned at once, and hands it to the aggregators. The module's, for the run.
class PaidEventsSender final : public Engine::Mortal {
 public:
  PaidEventsSender(Quillon::IRemoteConfig& remoteConfig, Analytics::IFacebookManager& facebookManager,
                   Quillon::IFirebaseAnalytics& firebaseAnalytics, std::string applicationVersion);

  Quillon::AdsMediationType MediationType = Quillon::AdsMediationType::None;  // until there is a back-end

  const PaidEventsAggregatorController& Controller() const { return _aggregatorController; }

 private:
  void OnAdPaidEvent(QZAdType adType, std::int64_t microDollars, const std::string& currency,
                     const std::string& adapterName, const std::string& adUnitId);
  static int GetAdImpression(QZAdType adType);

  std::string _applicationVersion;
  PaidEventsAggregatorController _aggregatorController;
};

}  // namespace Ads::PaidEvents

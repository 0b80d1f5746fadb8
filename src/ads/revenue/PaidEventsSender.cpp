/*
 * Listens for paid events, reports each one directly to the analytics services and then passes it
 * to the aggregators. The direct reports need a mediation type other than None, while the
 * aggregators get the event in either case. MediationType is public and read anew for each event,
 * so a change applies from the next event on.
 */
#include "ads/revenue/PaidEventsSender.h"

#include "ads/config/AdsConstants.h"
#include "analytics/Analytics.h"
#include "framework/EventManager.h"
#include "framework/native/Native.h"

namespace Ads::PaidEvents {

using Quillon::AdsMediationType;

PaidEventsSender::PaidEventsSender(Quillon::IRemoteConfig& remoteConfig,
                                   Analytics::IFacebookManager& facebookManager,
                                   Quillon::IFirebaseAnalytics& firebaseAnalytics,
                                   std::string applicationVersion)
    : _applicationVersion(std::move(applicationVersion)),
      _aggregatorController(remoteConfig, firebaseAnalytics, facebookManager) {
  // Subscribed in the body, after the aggregator controller has been built, so an event cannot
  // arrive before there is something to pass it to.
  Quillon::EventManager::Instance().OnAdPaidEvent.Add(this, &PaidEventsSender::OnAdPaidEvent);
}

void PaidEventsSender::OnAdPaidEvent(QZAdType adType, std::int64_t microDollars, const std::string& currency,
                                     const std::string& adapterName, const std::string& adUnitId) {
  using Analytics::Analytics;
  using enum Platform::MediationNetwork;
  if (MediationType != AdsMediationType::None) {  // a tester's made-up revenue can come before the back-end
    const std::string platform = AdsConstants::AdPlatformMap(MediationType);
    // The impression count is read at this moment and goes out with the revenue.
    Analytics::SendAdRevenueFirebase(platform, microDollars, currency, adType, adUnitId, adapterName,
                                     GetAdImpression(adType), _applicationVersion);
    // Only Max is told apart here. Any other type that gets this far is reported as AdMob.
    Analytics::SendAdRevenueAppsFlyer(MediationType == AdsMediationType::Max ? ApplovinMax : GoogleAdMob,
                                      microDollars, currency, adType, adUnitId, adapterName);
    if (Quillon::Native::IsAndroid())
      Analytics::SendAdImpressionRevenueFirebase(platform, microDollars, currency, adType, adUnitId,
                                                 adapterName);
  }
  // Stands outside the condition, so revenue that arrives before the mediation type is set still
  // counts towards the sums.
  _aggregatorController.AggregateEvent(microDollars, adType, adapterName);
}

int PaidEventsSender::GetAdImpression(QZAdType adType) {
  const auto& counted = Quillon::EventManager::Instance();
  // Has no default case, so a compiler that checks switches over enumerations can point out a new
  // type. A value not listed gives 0.
  switch (adType) {
    case QZAdType::Interstitial:
      return counted.ImpressionInterstitial;
    case QZAdType::RewardedVideo:
      return counted.AllRewardedVideoImpressions();
    case QZAdType::MediumRect:
      return counted.ImpressionMrec;
    case QZAdType::Banner:
      return counted.ImpressionBanner;
  }
  return 0;
}

}  // namespace Ads::PaidEvents

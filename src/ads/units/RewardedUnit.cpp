/*
 * Adds revenue and reward handling to a preloaded full-screen unit. Each request first puts aside
 * the revenue of the advertisement held until then. A close runs the common action, then the
 * caller's OnAdClosed, then the decision on the reward, and only after these the next request.
 */
#include "ads/units/RewardedUnit.h"

#include "ads/units/FastRewardedUnit.h"
#include "analytics/Analytics.h"
#include "framework/EventManager.h"
#include "framework/storage/DataCache.h"

namespace Ads {

RewardedUnit::RewardedUnit(const CtorData& data)
    : APreloadedUnit({"RewardedUnit", AdvertisementType::Rewarded, "rewarded", RewardedMetricsDataKey,
                      Analytics::Analytics::SendRewardedAverageLoadTime},
                     data) {
  RequestAd();
  // Drops a value that may still be stored under a key from earlier installs.
  if (Quillon::DataCache::HasData(RewardedAverageLoadTimeKey))
    Quillon::DataCache::RemoveData(RewardedAverageLoadTimeKey);
}

std::int64_t RewardedUnit::CurrentAdRevenue() const {
  return _client ? static_cast<const IRewardedAdClient&>(*_client).AdRevenue() : 0;
}

void RewardedUnit::RequestAd() {
  // Must be read before the base makes its request, while the client still stands for the old
  // advertisement.
  _previousAdRevenue = CurrentAdRevenue();
  APreloadedUnit::RequestAd();
}

std::shared_ptr<IFullscreenUnit> RewardedUnit::CreateFastUnit() const {
  return FastRewardedUnit::Create(_fastClientCreator, _mediator, _defaultOnShowAction, _defaultOnCloseAction);
}

void RewardedUnit::HandleOnAdLoaded(std::int64_t loadingTime, const std::string& creativeId) {
  APreloadedUnit::HandleOnAdLoaded(loadingTime, creativeId);
  Quillon::EventManager::Instance().EmitRewardedVideoReady();
}

void RewardedUnit::HandleOnAdOpening() {
  _defaultOnShowAction();
  _callbacks.OnAdShown(false);
  RaiseShown();
  ReportShow();
  Quillon::EventManager::Instance().EmitImpressionRewardedVideo();
}

void RewardedUnit::HandleOnAdClosed(const CallbackActions& callbacks) {
  _defaultOnCloseAction();
  callbacks.OnAdClosed(false);
  // Comes after OnAdClosed, as the callbacks promise, and before RequestAd, so PreviousAdRevenue
  // has not yet moved on when the listeners run.
  DecideReward(callbacks, true);
  RequestAd();
  Report(Event::Close);
}

}  // namespace Ads

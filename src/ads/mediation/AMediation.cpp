/*
 * Keeps the five ad units of a mediation in step with what is allowed and configured. A recreation
 * asks for the permissions once, destroys the units that are no longer allowed, and then offers
 * every slot to the factory, which decides whether a new unit is due. Fill does the exchange for
 * one slot. Creation is spread over frames, so it is a task to be awaited. The test mode is a
 * stored flag apart from this.
 */
#include "ads/mediation/AMediation.h"

#include <utility>

#include "ads/mediation/AdsFactory.h"
#include "engine/flow/Waits.h"
#include "framework/storage/DataCache.h"

namespace Ads {

bool AMediation::IsTestModeEnabled() const {
  // The key's presence is the flag; what is stored under it isn't read here.
  return Quillon::DataCache::HasData(TestModePrefsKey());
}

void AMediation::SetIsTestModeEnabled(bool enabled) {
  const std::string key = TestModePrefsKey();
  // The key serves as its own value, since something has to be saved; turning the mode off removes
  // the entry.
  enabled ? Quillon::DataCache::SaveString(key, key, true) : Quillon::DataCache::RemoveData(key);
}

Engine::Task<AdsPermissions> AMediation::RecreateAdUnitsAsync() {
  // Resolved once, so that destroying, creating and the caller's result rest on the same
  // permissions.
  const AdsPermissions permissions = _setup.permissionResolver();
  DestroyAdUnitsIfRequired(permissions);
  // A virtual call: a derived mediation can add its own steps, as MaxMediation does for the
  // footer's refresh.
  co_await CreateAdUnitsAsync(permissions);
  co_return permissions;
}

void AMediation::DestroyAdUnitsIfRequired(const AdsPermissions& permissions) {
  const auto destroyUnless = [](bool allowed, const auto& unit) {
    // The slot keeps the destroyed unit, which the factory then gets as the existing one. Empty
    // slots are skipped.
    if (!allowed && unit) unit->DestroyAdUnit();
  };
  destroyUnless(permissions.IsFooterAllowed, _footerBanner);
  destroyUnless(permissions.IsMrecAllowed, _mediumRect);
  destroyUnless(permissions.IsInterstitialAllowed, _interstitial);
  destroyUnless(permissions.IsRewardedAllowed, _rewardedVideo);
  // Both rewarded units hang on the same permission.
  destroyUnless(permissions.IsRewardedAllowed, _rewardedVideo2);
}

template <class Unit>
bool AMediation::Fill(std::shared_ptr<Unit>& slot,
                      bool (AdsFactory::*decide)(const FactoryRequest&, std::shared_ptr<Unit>&) const,
                      FactoryRequest request) {
  // Only lent to the factory for its decision; the slot stays the owner.
  request.Existing = slot.get();
  request.Mediator = _setup.mediator;
  request.FullScreenAdsClosedAction = _setup.onFullscreenAdsClosed;
  request.ShouldSendMetricsEvent = _setup.shouldSendMetricsEvent;
  // A separate pointer, so the slot is untouched when the factory declines.
  std::shared_ptr<Unit> unit;
  if (!(Factory().*decide)(request, unit)) return false;
  // The new unit is in the slot before the old one is destroyed, so code that runs during the
  // destruction doesn't find the old one there. If the factory says yes but leaves `unit` null,
  // the slot ends up empty.
  if (const auto replaced = std::exchange(slot, unit)) replaced->DestroyAdUnit();
  return true;
}

Engine::Task<void> AMediation::CreateAdUnitsAsync(AdsPermissions permissions) {
  const AdsConfig& ids = Config();
  // Every timer used below has to hold a value after this, because they are read with `*`.
  const TimerData timers = ids.RemoteData.Timers.Resolve({});
  if (Fill(_footerBanner, &AdsFactory::ShouldCreateNewFooter,
           {.IsAllowed = permissions.IsFooterAllowed,
            .UnitId = ids.FooterUnitId,
            .AmazonId = ids.Amazon.FooterUnitId,
            .RefreshTimeInSeconds = *timers.FooterRefresh,
            .TryAgainTimeInSeconds = *timers.FooterTryAgain})) {
    // Only a changed slot costs a frame, which keeps the making of several units out of a single
    // one. If just the footer and the interstitial are new, two frames pass.
    co_await Engine::NextFrame();
  }
  if (Fill(_mediumRect, &AdsFactory::ShouldCreateNewMrec,
           {.IsAllowed = permissions.IsMrecAllowed,
            .UnitId = ids.MrecUnitId,
            .AmazonId = ids.Amazon.MrecUnitId,
            .RefreshTimeInSeconds = *timers.MrecRefresh,
            .TryAgainTimeInSeconds = *timers.MrecTryAgain})) {
    co_await Engine::NextFrame();
  }
  if (Fill(_interstitial, &AdsFactory::ShouldCreateNewInterstitial,
           {.IsAllowed = permissions.IsInterstitialAllowed,
            .UnitId = ids.InterstitialUnitId,
            .AmazonId = ids.Amazon.InterstitialUnitId,
            .TryAgainTimeInSeconds = *timers.InterstitialTryAgain,
            .FastUnitId = ids.FastInterstitialUnitId})) {
    co_await Engine::NextFrame();
  }
  // The results of the two rewarded slots are ignored, so both are filled in the same frame and
  // the task ends right after them.
  Fill(_rewardedVideo, &AdsFactory::ShouldCreateNewRewarded,
       {.IsAllowed = permissions.IsRewardedAllowed,
        .UnitId = ids.RewardedUnitId,
        .AmazonId = ids.Amazon.RewardedUnitId,
        .TryAgainTimeInSeconds = *timers.RewardedTryAgain,
        .FastUnitId = ids.FastRewardedUnitId});
  // The same decision as for the first rewarded unit, but with its own ids and retry time.
  Fill(_rewardedVideo2, &AdsFactory::ShouldCreateNewRewarded,
       {.IsAllowed = permissions.IsRewardedAllowed,
        .UnitId = ids.Rewarded2UnitId,
        .AmazonId = ids.Amazon.Rewarded2UnitId,
        .TryAgainTimeInSeconds = *timers.Rewarded2TryAgain,
        .FastUnitId = ids.FastRewarded2UnitId});
}

}  // namespace Ads

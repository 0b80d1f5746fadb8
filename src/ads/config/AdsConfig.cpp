/*
 * Lays the remote record over the settings of the build to give one AdsConfig. FillConfig finds
 * the build's block for the mediation, then takes each unit id from the remote record if present
 * and from the build if not; FillAmazon does the same with the bidding ids. The remote record is
 * also copied in whole, so readers of the config find the timers and probabilities there.
 */
#include "ads/config/AdsConfig.h"

#include "engine/base/EnumName.h"
#include "engine/base/Errors.h"
#include "framework/native/Native.h"

namespace Ads {

// AmazonConfig has no fast units, so fast ids in the remote record are not read here.
static AmazonConfig FillAmazon(const Quillon::AmazonData& build, const AdUnitData& remote,
                               const std::string& contentUrl) {
  const Quillon::AdUnitIdsSet& ids = build.AdUnitIds;
  // Designated initialisers must keep the order in which the struct declares its fields, or this
  // does not compile. ContentUrl is filled on iOS only.
  return {.IsTestModeEnabled = build.IsTestModeEnabled,
          .AppId = build.AppId,
          .ContentUrl = Quillon::Native::IsIos() ? contentUrl : "",
          .FooterUnitId = remote.Footer.value_or(ids.Footer),
          .MrecUnitId = remote.Mrec.value_or(ids.Mrec),
          .InterstitialUnitId = remote.Interstitial.value_or(ids.Interstitial),
          .RewardedUnitId = remote.Rewarded.value_or(ids.Rewarded),
          .Rewarded2UnitId = remote.Rewarded2.value_or(ids.Rewarded2)};
}

// The mediation is the argument's; remoteData.MediationType is not consulted, so the caller
// settles that choice beforehand.
AdsConfig ConfigurationHandler::FillConfig(const Quillon::AppDeclination& declination,
                                           const AdsRemoteConfigData& remoteData,
                                           Quillon::AdsMediationType mediationType, bool shouldStartAmazon) {
  const Quillon::MediationData* build = declination.Ads.For(mediationType);
  if (!build)
    throw Engine::InvalidOperationError("This build has no settings for the mediation " +
                                        Engine::EnumName(mediationType));
  const Quillon::AdUnitIdsSet& ids = build->AdUnitIds;
  // Present but empty differs from absent. With "abc" in the build, an absent remote Footer gives
  // "abc", while an empty one gives empty, and GetAdsPermissions then disallows footers.
  const AdUnitData& remote = remoteData.AdUnits;
  return {.SdkKey = build->MediationKey,
          .ShowFooterOnInitialize = declination.Ads.ShowFooterWhenReady,
          .Amazon = shouldStartAmazon
                        ? FillAmazon(build->Amazon, remoteData.AmazonAdUnits, declination.AmazonContentUrl)
                        : AmazonConfig(),
          .FooterUnitId = remote.Footer.value_or(ids.Footer),
          .MrecUnitId = remote.Mrec.value_or(ids.Mrec),
          .InterstitialUnitId = remote.Interstitial.value_or(ids.Interstitial),
          .FastInterstitialUnitId = remote.FastInterstitial.value_or(ids.FastInterstitial),
          .RewardedUnitId = remote.Rewarded.value_or(ids.Rewarded),
          .FastRewardedUnitId = remote.FastRewarded.value_or(ids.FastRewarded),
          .Rewarded2UnitId = remote.Rewarded2.value_or(ids.Rewarded2),
          .FastRewarded2UnitId = remote.FastRewarded2.value_or(ids.FastRewarded2),
          .RemoteData = remoteData};
}

}  // namespace Ads

#pragma once

#include "ads/config/AdsRemoteConfigData.h"

namespace Ads {

// All empty where bidding is not used.
struct AmazonConfig {
  bool IsTestModeEnabled = false;
  std::string AppId, ContentUrl;
  std::string FooterUnitId, MrecUnitId, InterstitialUnitId, RewardedUnitId, Rewarded2UnitId;
};

// The build's settings with the remote record laid over them. One for the run, shared by the module, the
// back-end and the interstitial's gate.
struct AdsConfig {
  std::string SdkKey;
  bool ShowFooterOnInitialize = false;
  AmazonConfig Amazon;
  std::string FooterUnitId, MrecUnitId, InterstitialUnitId, FastInterstitialUnitId;
  std::string RewardedUnitId, FastRewardedUnitId, Rewarded2UnitId, FastRewarded2UnitId;
  AdsRemoteConfigData RemoteData;
};

class ConfigurationHandler {
 public:
  // InvalidOperationError for a type that the build has no settings for.
  static AdsConfig FillConfig(const Quillon::AppDeclination& declination,
                              const AdsRemoteConfigData& remoteData, Quillon::AdsMediationType mediationType,
                              bool shouldStartAmazon);
};

}  // namespace Ads

#pragma once

#include "engine/base/Describe.h"
#include "metagame/config/IRemoteConfigurable.h"

namespace Metagame {

// A designer record: the first level at which each kind of advertisement may show.
struct AdsStartingLevelConfigs : IRemoteConfigurable {
  static constexpr const char* AdsStartingLevelRcKey = "LWK_ads_starting_level";

  int InterstitialStartingLevel = 14;
  int BannerStartingLevel = 6;
  int MediumRectStartingLevel = 8;

  void UpdateFromRemoteConfig() override;
};
BOOST_DESCRIBE_STRUCT(AdsStartingLevelConfigs, (),
                      (InterstitialStartingLevel, BannerStartingLevel, MediumRectStartingLevel))

}  // namespace Metagame

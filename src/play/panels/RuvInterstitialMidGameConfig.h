#pragma once

#include "ads/midgame/InterstitialMidGameConfig.h"

namespace Play {

// A designer record: no break for a player who is well on the way to winning.
struct RuvInterstitialMidGameConfig final : Ads::InterstitialMidGameConfig {
  float percentageOfPiecesRemovedThreshold = 0.5f;

  bool GameplayAllowsInterstitial() const override;
};
BOOST_DESCRIBE_STRUCT(RuvInterstitialMidGameConfig, (Ads::InterstitialMidGameConfig),
                      (percentageOfPiecesRemovedThreshold))

}  // namespace Play

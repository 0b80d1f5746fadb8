/*
 * Allows a break without a running game or while the removed share is below the threshold; at
 * exactly 0.5 the default already refuses.
 */
#include "play/panels/RuvInterstitialMidGameConfig.h"

#include "play/RuvGamePlayManager.h"

namespace Play {

bool RuvInterstitialMidGameConfig::GameplayAllowsInterstitial() const {
  const auto game = RuvGamePlayManager::Get();
  return !game || game->PiecesRemovedPercentage() < percentageOfPiecesRemovedThreshold;
}

}  // namespace Play

/*
 * Replaces the whole mid-game record with the remote one, or keeps the present values when none is
 * read.
 */
#include "ads/midgame/InterstitialMidGameConfig.h"

#include "metagame/config/RemoteRecord.h"

namespace Ads {

void InterstitialMidGameConfig::UpdateFromRemoteConfig() {
  if (const auto remote = Metagame::ReadRemoteRecord<InterstitialMidGameData>(RcKey))
    interstitialMidGameData = *remote;
}

}  // namespace Ads

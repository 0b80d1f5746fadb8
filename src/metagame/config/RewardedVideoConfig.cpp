/*
 * A remote record replaces all fields at once, the inherited ones too; without one the present
 * values stay.
 */
#include "metagame/config/RewardedVideoConfig.h"

#include "metagame/config/RemoteRecord.h"

namespace Metagame {

void ReviveRewardedVideoConfig::UpdateFromRemoteConfig() {
  if (auto remote = ReadRemoteRecord<ReviveRewardedVideoConfig>(ReviveRewardedVideoRcKey)) *this = *remote;
}

}  // namespace Metagame

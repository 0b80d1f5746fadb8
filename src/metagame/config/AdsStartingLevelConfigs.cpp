/*
 * Replaces the whole record with the remote one when that can be read, and otherwise leaves it as
 * it was.
 */
#include "metagame/config/AdsStartingLevelConfigs.h"

#include "metagame/config/RemoteRecord.h"

namespace Metagame {

void AdsStartingLevelConfigs::UpdateFromRemoteConfig() {
  if (auto remote = ReadRemoteRecord<AdsStartingLevelConfigs>(AdsStartingLevelRcKey)) *this = *remote;
}

}  // namespace Metagame

/*
 * Replaces the rules as a whole when a remote record can be read, else keeps them.
 */
#include "metagame/welcomeback/WelcomeBackBonusConfiguration.h"

#include "metagame/config/RemoteRecord.h"

namespace Metagame {

void WelcomeBackBonusConfiguration::UpdateFromRemoteConfig() {
  if (auto remote = ReadRemoteRecord<WelcomeBackBonusData>(RcKey)) welcomeBackBonusData = *remote;
}

}  // namespace Metagame

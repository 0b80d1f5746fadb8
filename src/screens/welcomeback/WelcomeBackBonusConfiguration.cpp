/*
 * Replaces the gift's data with the remote record if one can be read, and otherwise keeps the
 * present data.
 */
#include "screens/welcomeback/WelcomeBackBonusConfiguration.h"

#include "metagame/config/RemoteRecord.h"

namespace Screens {

void WelcomeBackBonusConfiguration::UpdateFromRemoteConfig() {
  if (auto remote = Metagame::ReadRemoteRecord<WelcomeBackBonusData>(RcKey)) welcomeBackBonusData = *remote;
}

}  // namespace Screens

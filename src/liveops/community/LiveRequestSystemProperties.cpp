/*
 * Replaces all properties at once with the remote record if one can be read; otherwise the present
 * values stay.
 */
#include "liveops/community/LiveRequestSystemProperties.h"

#include "metagame/config/RemoteRecord.h"

namespace LiveRequestsSystem {

void LiveRequestSystemProperties::UpdateFromRemoteConfig() {
  if (auto remote = Metagame::ReadRemoteRecord<LiveRequestSystemProperties>(LivesRequestSystemProperties))
    *this = *remote;
}

}  // namespace LiveRequestsSystem

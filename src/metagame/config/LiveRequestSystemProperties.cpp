#include "metagame/config/LiveRequestSystemProperties.h"

#include <algorithm>

#include "metagame/config/RemoteRecord.h"

namespace LiveRequestsSystem {

void LiveRequestSystemProperties::UpdateFromRemoteConfig() {
  const auto remote = Metagame::ReadRemoteRecord<LiveRequestSystemProperties>(LivesRequestSystemProperties);
  if (!remote) return;
  constexpr int MostHours = 24 * 365;  // they are added to dates, which must stay in the calendar
  HoursTillNextUserRequest = std::clamp(remote->HoursTillNextUserRequest, 0, MostHours);
  RequestLifeTimeHours = std::clamp(remote->RequestLifeTimeHours, 0, MostHours);
}

}  // namespace LiveRequestsSystem

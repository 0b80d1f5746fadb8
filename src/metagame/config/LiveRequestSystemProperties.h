#pragma once

#include "engine/base/Describe.h"
#include "metagame/config/IRemoteConfigurable.h"

namespace LiveRequestsSystem {

// A designer record: how long requests for lives last, and how often the player may make one.
struct LiveRequestSystemProperties final : Metagame::IRemoteConfigurable {
  static constexpr const char* LivesRequestSystemProperties = "LWK_lives_request_config";

  int HoursTillNextUserRequest = 4;
  int RequestLifeTimeHours = 4;

  void UpdateFromRemoteConfig() override;
};
BOOST_DESCRIBE_STRUCT(LiveRequestSystemProperties, (), (HoursTillNextUserRequest, RequestLifeTimeHours))

}  // namespace LiveRequestsSystem

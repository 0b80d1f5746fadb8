#pragma once

#include "liveops/BaseChallengeProperties.h"

namespace LiveOps {

// The bank has no calendar: of an event's record it uses nothing.
struct LivesBankProperties final : MultipleDateChallengeProperties {
  int maxLivesHeld = 10;
};
BOOST_DESCRIBE_STRUCT(LivesBankProperties, (MultipleDateChallengeProperties), (maxLivesHeld))

}  // namespace LiveOps

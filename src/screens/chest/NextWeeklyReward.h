#pragma once

#include <optional>

#include "metagame/rewards/BaseReward.h"

namespace Screens {

// What follows a tier of the weekly challenge.
struct NextWeeklyReward {
  bool challengeCompleted = false;
  std::optional<Metagame::BaseReward> reward;
};

}  // namespace Screens

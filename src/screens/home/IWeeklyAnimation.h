#pragma once

#include <optional>

#include "engine/flow/Task.h"
#include "metagame/rewards/BaseReward.h"

namespace Screens {

// The weekly challenge's banner, as the home and the results screen know it.
class IWeeklyAnimation {
 public:
  virtual ~IWeeklyAnimation() = default;

  virtual bool IsUnlocked() const { return true; }  // until then the results have no banner
  // Shows what was collected since the last time. Gives the reward that this has earned, if any.
  virtual Engine::Task<std::optional<Metagame::BaseReward>> WeeklyAnimation(bool playSound) = 0;
};

}  // namespace Screens

#pragma once

#include "engine/flow/Task.h"

namespace Presentation {

// An element that shows by itself the reward that it has just granted.
class IHomeAutoRewardAnimation {
 public:
  virtual ~IHomeAutoRewardAnimation() = default;
  virtual Engine::Task<void> AutoAnimateReward() = 0;
};

}  // namespace Presentation

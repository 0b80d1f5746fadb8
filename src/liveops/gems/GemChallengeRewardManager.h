#pragma once

#include "engine/flow/Task.h"
#include "liveops/gems/GemChallengeProperties.h"
#include "metagame/rewards/AnimationOrigin.h"

namespace LiveOps {

class GemChallengeRewardManager {
 public:
  // Draws the chest's rewards and grants them before it returns; the task is their show.
  static Engine::Task<Metagame::Rewards> ShowVisualReward(Metagame::AnimationOrigin origin,
                                                          const GemChest& gemChest);
};

}  // namespace LiveOps

#pragma once

#include <cstdint>

#include "engine/base/Callback.h"
#include "engine/objects/Component.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

enum class DailyRewardState { Inactive = 0, Highlight = 1, Claimed = 2, Searching = 3 };

// One cell of a machine.
class ADailyReward : public Engine::Component {
 public:
  // Wired by the machine.
  int RewardId = 0;                            // its place, from 0
  Engine::Callback<std::int64_t> ClaimAction;  // with the moment for which the claim counts
  Engine::Callback<bool> SetShouldWaitForUpdates;
  Engine::Callback<Engine::Callback<>> NoRewardedAvailableAction;

  virtual void Setup(int /*dayNumber*/, const Metagame::Rewards& rewards, DailyRewardState state) {
    SetState(state);
    SetRewards(rewards);
  }
  virtual void SetState(DailyRewardState state) = 0;
  virtual void SetRewards(const Metagame::Rewards& rewards) = 0;
};

}  // namespace LiveOps

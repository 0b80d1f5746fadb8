#pragma once

#include "engine/base/Callback.h"
#include "engine/flow/Task.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

class ARewardGiver {
 public:
  virtual ~ARewardGiver() = default;
  virtual Engine::Task<void> OnReward(Engine::Callback<> onActuallyClaimRewardsCallback = {}) = 0;
};

// A designer record: what a tier of the renovation or the jigsaw pays.
struct RenovateJigsawRewardLwk final : ARewardGiver {
  Metagame::Rewards rewards;

  Engine::Task<void> OnReward(Engine::Callback<> = {}) override;  // pays before it returns
};
BOOST_DESCRIBE_STRUCT(RenovateJigsawRewardLwk, (), (rewards))

struct RenovateRewardItem {
  Engine::Record<RenovateJigsawRewardLwk> rewardScriptable;
};
BOOST_DESCRIBE_STRUCT(RenovateRewardItem, (), (rewardScriptable))

}  // namespace LiveOps

#pragma once
#include "engine/base/Callback.h"
#include "engine/flow/Task.h"

namespace LiveOps {

// Shows what the wheel has stopped on; the wheel waits for both, in this order.
class IFortuneWheelRewardsHolder {
 public:
  virtual ~IFortuneWheelRewardsHolder() = default;
  virtual Engine::Task<void> GiveRewardAnimation(int rewardIndex) = 0;
  virtual Engine::Task<void> IncreaseRewardAmount(int rewardIndex,
                                                  Engine::Callback<> pieceShineAnimation) = 0;
};

}  // namespace LiveOps

#pragma once

#include "liveops/daily/ADailyRewardMachine.h"

namespace LiveOps {

// The calendar: a week of cells, one for each day of the streak.
class DailyRewardMachine final : public ADailyRewardMachine {
 public:
  Engine::Ref<Engine::SceneObject> alreadyClaimedText;
  Engine::Ref<Engine::Button> claimButton;

  void Initialize(DailyRewardController& controller) override;
  void UpdateView() override;

 protected:
  void OnClaimGift(int rewardId, std::int64_t ticks) override;
};

}  // namespace LiveOps

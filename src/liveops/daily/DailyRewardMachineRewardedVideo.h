#pragma once

#include "engine/ui/Picture.h"
#include "liveops/daily/ADailyRewardMachine.h"
#include "liveops/daily/MultipleDailyRewards.h"

namespace LiveOps {

// Several rewards a day, in order: the first is free, each further one takes a video.
class DailyRewardMachineRewardedVideo final : public ADailyRewardMachine {
 public:
  Engine::Ref<Engine::Picture> claimedRewardsAnimationParent;  // dims the panel while rewards rise

  void Initialize(DailyRewardController& controller) override;
  void UpdateView() override;
  void Reset() override { _multipleDailyRewards.ResetMultipleDailyRewards(); }
  bool HoldsUpdates() const override { return _waitForUpdates; }

 protected:
  void OnClaimGift(int rewardId, std::int64_t ticks) override;

 private:
  int CellCount() const { return static_cast<int>(dailyRewardContents.size()); }
  int ClaimedOn(Engine::DateTime day) const;
  void AnimateRewardsInsidePopup(ADailyReward& cell);

  MultipleDailyRewards _multipleDailyRewards;
  float _claimedRewardsAnimationParentAlpha = 0;
  bool _waitForUpdates = false;
};

}  // namespace LiveOps

#pragma once

#include "liveops/contest/ContestLossPage.h"
#include "liveops/views/RewardList.h"

namespace LiveOps {

// Shows the prize of the running race.
class CarRacePage final : public ContestLossPage {
 public:
  Engine::Ref<Engine::SceneObject> lessThanThreeRewardsVisuals,
      moreThanThreeRewardsVisuals;  // three: the first
  Engine::Ref<RewardList> lessThanThreeRewardsParent, moreThanThreeRewardsParent;

  bool CanBeShown() const override;
  void Setup(const Collectables& collectables) override;
};

}  // namespace LiveOps

#pragma once

#include "liveops/contest/ContestLossPage.h"
#include "liveops/views/RewardList.h"

namespace LiveOps {

// Shows the prize of the running race.
class CarRacePage final : public ContestLossPage {
 public:
  // Exactly three rewards go into the first.
  Engine::Ref<Engine::SceneObject> lessThanThreeRewardsVisuals, moreThanThreeRewardsVisuals;
  Engine::Ref<RewardList> lessThanThreeRewardsParent, moreThanThreeRewardsParent;

  bool CanBeShown() const override;
  void Setup(const Collectables& collectables) override;
};

}  // namespace LiveOps

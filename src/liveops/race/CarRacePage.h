#pragma once

#include "engine/objects/SceneObject.h"
#include "screens/losses/IWhatYouWillLosePage.h"

namespace LiveOps {

// The prize of the running race, among what giving up a level would cost.
class CarRacePage final : public Engine::Component, public Screens::IWhatYouWillLosePage {
 public:
  int priority = 1;
  Engine::Ref<Engine::SceneObject> lessThanThreeRewardsVisuals, lessThanThreeRewardsParent;  // up to three
  Engine::Ref<Engine::SceneObject> moreThanThreeRewardsVisuals, moreThanThreeRewardsParent;
  Engine::Vector2 rewardSize{136, 136};

  int Priority() const override { return priority; }
  Engine::SceneObject& PageObject() const override { return Object(); }
  bool CanBeShown() const override;
  void Setup(const Collectables& collectables) override;
  void OnAfterPageShow() override {}
  void OnBeforePageHide() override {}
  void SetActive(bool active) override { Object().SetActive(active); }
};

}  // namespace LiveOps

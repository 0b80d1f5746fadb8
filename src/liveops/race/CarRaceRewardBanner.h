#pragma once

#include "engine/flow/Task.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"

namespace LiveOps {

class CarRaceCarBot;
class CarRaceController;

// Slides into the winner's lane; for the player it carries the claim.
class CarRaceRewardBanner final : public Engine::Component {
 public:
  Engine::Ref<CarRaceController> controller;
  Engine::Ref<Engine::Rectangle> myRectTransform;
  Engine::Ref<Engine::Picture> myImage, firstPlace;
  Engine::Image playerSprite, enemySprite;
  Engine::Ref<Engine::SceneObject> claimState, enemyState, confetti;
  Engine::Ref<Engine::Button> claimButton;
  Engine::Ref<Engine::Animator> chestAnimator;  // with the trigger "play"

  void OnCreate() override;
  void Reset();  // out of view
  Engine::Task<void> SetSpecs(Engine::Ref<CarRaceCarBot> winner);
  Engine::Task<void> ClaimAndClose();

 private:
  void OfferClaim() const;

  Engine::Tween _arrival;
};

}  // namespace LiveOps

#pragma once

#include "engine/flow/Task.h"
#include "screens/results/GoalReachedLettersController.h"

namespace Screens {

// The celebration over the cleared board. Its object is active only while it plays.
class GoalReachedSFX final : public Engine::Component {
 public:
  Engine::Ref<GoalReachedLettersController> goalReachedLettersController;

  // Ends with the animation, also when that has no finishing event, is missing or is hidden half way.
  Engine::Task<void> PlayAnimation();

  // --- events of the animation ---
  void PlayFirstSFX();
  void PlaySecondSFX();
  void AnimationFinished() { _animationIsPlaying = false; }

  void OnCreate() override;
  void OnDisable() override { AnimationFinished(); }

 private:
  Engine::Animator* LettersAnimator() const;

  bool _animationIsPlaying = false;
};

}  // namespace Screens

#pragma once

#include "engine/motion/Animator.h"

namespace Screens {

// Tells the celebration's animator which letters to play. It must be enabled before the animator is.
class GoalReachedLettersController final : public Engine::Component {
 public:
  static constexpr const char* IsFirstTry = "IsFirstTry";  // the animator's switch

  Engine::Ref<Engine::Animator> goalReachedLettersAnimator;

  void SetIsFirstTry(bool isFirstTry) { _isFirstTry = isFirstTry; }
  void OnEnable() override { goalReachedLettersAnimator->SetBool(IsFirstTry, _isFirstTry); }

 private:
  bool _isFirstTry = false;
};

}  // namespace Screens

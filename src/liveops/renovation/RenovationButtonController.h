#pragma once

#include <vector>

#include "engine/motion/Animator.h"
#include "engine/ui/Button.h"
#include "liveops/views/CollectedItemAnimationHomeScreen.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

struct RenovateStep;
struct RenovateTierStepSaveData;

// The button on an open step: it counts the step's tokens, and claims it once it is full. Comes from a pool.
class RenovationButtonController final : public Engine::Component {
 public:
  static constexpr float TokenDelay = 0.15f, FadeSeconds = 0.25f;

  struct Callbacks {
    Engine::Callback<> clicked, clickedAfterAnimation, tokensArrived, clickedBeforeCompletion;
  };

  Engine::Ref<Engine::Picture> icon;
  Engine::Ref<Engine::Animator> iconAnimator;
  Engine::Ref<Engine::Button> iconButton;  // with the bubble, while tokens are missing
  Engine::Ref<Engine::SceneObject> bubble;
  Engine::Ref<Engine::Button> button;   // in their place when none are
  Engine::Ref<Engine::Group> buttonCG;  // of all
  Engine::Ref<Engine::Label> amountCollected;
  std::vector<Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro>> localizedTexts;
  float targetScale = 1, targetScaleUpAnimation = 1;
  HomeButtonWithCircularBarAnimationTimings timings;
  Engine::Ref<Engine::Rectangle> animationStart;
  Engine::Ref<CollectedItemAnimationHomeScreen> objectToBeAnimated;

  void OnCreate() override;
  void OnDisable() override;
  // Shows the `previous` amount first, and lets the tokens that have come since fly in.
  void Setup(const RenovateStep& look, const RenovateTierStepSaveData& step, int previous, bool playSound,
             Callbacks callbacks);
  void ToggleButton(bool show, bool animate);
  void Shake();
  int StepId() const { return _stepId; }

 private:
  void ShowAmount(int amount);
  Engine::Routine AnimateTokens(int collected, int previous, bool playSound);
  void OnButtonClicked();

  Callbacks _callbacks;
  Engine::Tween _tweenToggle, _motion;
  int _stepId = 0, _required = 0;
};

}  // namespace LiveOps

#pragma once

#include <functional>

#include "engine/flow/Task.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

// The mascot's three steps when the ladder opens for the first time: the free reward, the bar, the VIP
// column.
class MonthlyPassTutorial final : public Engine::Component {
 public:
  static constexpr int StepSortingOrder = 19;  // above the ladder's own order; the layer lies just below
  static constexpr const char *MASCOT_APPEAR_ANIMATION = "appear", *MASCOT_IDLE_ANIMATION = "idle",
                              *MASCOT_DISAPPEAR_ANIMATION = "disappear";
  static constexpr const char *TutorialStep1Key = "lwk_mp_tutorial_1",
                              *TutorialStep2Key = "lwk_mp_tutorial_2",
                              *TutorialStep3Key = "lwk_mp_tutorial_3";
  static constexpr const char* TutorialStep1FallBack =
      "Welcome to <color=#FF9122>Monthly Pass!</color>\nHere is your first reward!";
  static constexpr const char* TutorialStep2FallBack = "Beat levels and collect Stars\nto unlock rewards.";
  static constexpr const char* TutorialStep3FallBack =
      "Activating <color=#FF9122>VIP</color> will give you\naccess to special rewards!";

  Engine::Ref<Engine::Group> tutorialCanvasGroup;
  Engine::Ref<Engine::Canvas> tutorialCanvas;
  Engine::Ref<Engine::SceneObject> arrow;  // points down unless turned
  Engine::Ref<Engine::SceneObject> rewardsArrowTarget, progressBarArrowTarget, mascotParent, tapToContinue;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> tutorialTMP;
  Engine::Ref<Engine::Button> fullscreenButton;
  Engine::Ref<Engine::SceneObject> firstBaseReward, progressBarParent, firstVipReward;

  void OnCreate() override;
  // Done when the layer begins to fade. Cancelled, it leaves at once what it has lifted.
  Engine::Task<void> ShowTutorial(std::function<bool()> isFirstRewardClaimed);
  void Cancel();
  void PlayMascotAnimation(const std::string& animationName, int playTimes);

 private:
  void Appear();
  void Disappear();
  Engine::Task<void> WaitForTap(Engine::CancellationToken token);
  void Lift(Engine::SceneObject& subject, bool touchable);
  void Drop();
  void Point(const Engine::SceneObject& from, float angle, Engine::Vector3 way, Engine::Ease ease);

  Engine::Ref<Engine::Animator> _armature;
  Engine::Ref<Engine::Canvas> _lifted;
  Engine::Tween _tween, _fade;
  Engine::CancellationSource _running;
  bool _canContinueToNextStep = false;
};

}  // namespace LiveOps

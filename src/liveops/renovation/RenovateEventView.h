#pragma once

#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Group.h"

namespace LiveOps {

class RenovateController;
class RenovateStepButtonHolder;
class RenovationButtonController;
class RenovationStepObjectController;
struct RenovateTierStepSaveData;

// One theme's place, as far as it has been renovated, with a button on each open step. It comes from a pool
// and keeps nothing: all is built from the saved record.
class RenovateEventView final : public Engine::Component {
 public:
  std::vector<Engine::Ref<RenovateStepButtonHolder>> stepLocations;  // from step 1 on
  Engine::ObjectTemplate buttonPrefab;
  // The first is the untouched place.
  std::vector<Engine::Ref<RenovationStepObjectController>> stepAnimationObjects;
  Engine::Ref<Engine::SceneObject> confettiParticles, tutorialHand;
  Engine::Ref<Engine::Rectangle> tutorialBannerPlaceholder;
  std::string tutorialLocalizationKey = "lwk_tutorial_renovate_cafe";
  float shakeWaitMinRange = 7, shakeWaitMaxRange = 10, shakeButtonWaitAnimation = 0.85f;
  Engine::Ref<Engine::SceneObject> playMorePopup;  // beside the step locations
  Engine::Ref<Engine::Button> playMoreButton;
  Engine::Ref<Engine::Group> playMoreCanvasGroup;
  float showDuration = 3;

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void Setup(RenovateController& controller, bool isOpen, Engine::Callback<> goToGame);

 private:
  void SetupView();
  void SetupButtons();
  void AddButton(const RenovateTierStepSaveData& step, bool playSound);
  void ToggleTutorial(bool show);
  void ShowPlayMore(int step);
  void HidePlayMore();
  void OnPlayMore();
  void ClickedCallBack(int step);
  void ClickedCallbackAfterAnimation(int step);
  Engine::Routine FadeOutButtonsBut(int step);
  Engine::Routine UpdateHeader(float animationDuration);
  Engine::Routine ShakeButtons();

  Engine::Ref<RenovateController> _controller;
  Engine::Callback<> _onClickOnPlay;
  std::vector<Engine::Ref<RenovationButtonController>> _cached;
  Engine::RoutineHandle _headerUpdate;
  Engine::Tween _playMore;
  bool _isTutorialActive = false;
};

}  // namespace LiveOps

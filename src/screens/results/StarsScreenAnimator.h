#pragma once

#include <vector>

#include "engine/flow/Task.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Group.h"
#include "engine/ui/Picture.h"

namespace Screens {

// The first page of the results: ribbon and time slide in, the stars land one by one and fly away.
class StarsScreenAnimator final : public Engine::Component {
 public:
  static constexpr float ElementAnimDuration = 0.3f;

  Engine::Ref<Engine::Group> canvasGroup;  // only ever made transparent here
  // These three by star.
  std::vector<Engine::Ref<Engine::Picture>> stars;
  std::vector<Engine::Ref<Engine::SceneObject>> starsParents, starParticles;
  Engine::Easing starsAppearAnimationCurve, starsDisappearAnimationCurve;
  Engine::Ref<Engine::Group> ribbonCanvasGroup, timeCanvasGroup;

  void SetupBeforeShow();
  Engine::Task<void> StarsScreenSequence(int levelStars, bool doDisappearSequence);

  static void PlayStarSound(int index);

 private:
  void Initialize();
  Engine::Tween RibbonTimeAppearSequence();
  Engine::Tween StarsAppearSequence(int levelStars);
  Engine::Tween StarsDisappearSequence(int levelStars);
  Engine::Tween RibbonTimeDisappearSequence();
  Engine::Tween LeavingSequence(int levelStars);

  std::vector<Engine::Vector3> _starsParentInitialPosition;
  Engine::Vector3 _ribbonInitialPosition, _timeInitialPosition;
  bool _isInitialized = false;
};

}  // namespace Screens

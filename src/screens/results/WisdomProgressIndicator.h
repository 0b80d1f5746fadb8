#pragma once

#include <optional>

#include "engine/motion/Tween.h"
#include "presentation/shared/IHomeAsynchronousAnimation.h"
#include "presentation/shared/IResultsAppearAnimation.h"
#include "screens/home/HomeProgressIndicator.h"

namespace Screens {

// The count above the results' play button. It pops in small, then grows in a halo while it counts up.
class WisdomProgressIndicator final : public HomeProgressIndicator,
                                      public Presentation::IHomeAsynchronousAnimation,
                                      public Presentation::IResultsAppearAnimation {
 public:
  int appearPriority = 0, asynchronousPriority = 0;
  Engine::Ref<Engine::SceneObject> uiParticle;  // the halo
  float appearAnimationDuration = 0.25f, appearAnimationScaleMultiplier = 0.8f;
  float animateProgressDuration = 0.35f;
  Engine::Easing appearCurve = Engine::Ease::OutBack, animateProgressCurve = Engine::Ease::OutBack;
  int millisecondDelayAfterAppear = 50;

  void OnCreate() override;

  int AppearPriority() const override { return appearPriority; }
  int MillisecondsDelayAfterAppear() const override { return millisecondDelayAfterAppear; }
  void SetupBeforeResultsAppear() override;
  Engine::Task<void> ResultsAppearAnimation() override;

  int AsynchronousPriority() const override { return asynchronousPriority; }
  Engine::Task<void> AnimateAsynchronous() override;

  Engine::Task<void> DebugAnimation();

 private:
  struct Sizes {
    Engine::Vector3 whole, halo;
  };
  const Sizes& FullSizes();  // as they were when first asked

  std::optional<Sizes> _fullSizes;
  Engine::Tween _rotateParticleTween;
};

}  // namespace Screens

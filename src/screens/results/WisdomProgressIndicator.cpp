/*
 * Pops a counter in below its full size, then grows it to full size with its halo while the number
 * runs up to the player's progress. SetupBeforeResultsAppear comes first and shrinks everything to
 * nothing, ResultsAppearAnimation follows, and AnimateAsynchronous ends the show. All three take
 * their sizes from FullSizes.
 */
#include "screens/results/WisdomProgressIndicator.h"

#include "engine/flow/Waits.h"
#include "engine/motion/Moves.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Screens {

using namespace Engine;
using Presentation::LwkAudioManager;

void WisdomProgressIndicator::OnCreate() {
  _rotateParticleTween = Rotate(*uiParticle, -360.f, 20).Ease(Ease::Linear).Loops(Endless, Loop::Incremental);
}

const WisdomProgressIndicator::Sizes& WisdomProgressIndicator::FullSizes() {
  // Read once and kept: after the setup the live scales are 0, and a later reading would make that
  // the target.
  if (!_fullSizes) _fullSizes = {Object().LocalScale(), uiParticle->LocalScale()};
  return *_fullSizes;
}

void WisdomProgressIndicator::SetupBeforeResultsAppear() {
  FullSizes();
  uiParticle->SetLocalScale(0);
  Object().SetLocalScale(0);
  _rotateParticleTween.Pause();
}

Task<void> WisdomProgressIndicator::ResultsAppearAnimation() {
  LwkAudioManager::Get()->ResultsWisdomCounterAppears();
  // Stops short of full size, at 0.8 of it by default, so that AnimateAsynchronous has something
  // left to grow.
  co_await Scale(Object(), FullSizes().whole * appearAnimationScaleMultiplier, appearAnimationDuration)
      .Ease(appearCurve)
      .Ended();
}

Task<void> WisdomProgressIndicator::AnimateAsynchronous() {
  const Tween count = Animate(this, &HomeProgressIndicator::Progress, &HomeProgressIndicator::SetProgress,
                              ProgressOfThePlayer(), animateProgressDuration);
  const Tween swell = Scale(*uiParticle, FullSizes().halo, animateProgressDuration).Ease(Ease::OutQuint);
  swell.OnStart(this, [this] {
    LwkAudioManager::Get()->ResultsWisdomCounterIncrease();
    _rotateParticleTween.Play();
  });
  co_await Sequence()
      .Append(count.Ease(Ease::Linear))
      .Insert(0, swell)
      .Insert(0, Scale(Object(), FullSizes().whole, animateProgressDuration).Ease(animateProgressCurve))
      .Ended();
}

Task<void> WisdomProgressIndicator::DebugAnimation() {
  SetupBeforeResultsAppear();
  // Takes five off so that the count has a way to go.
  SetProgress(Progress() - 5);
  co_await Seconds(1, DestroyToken());
  co_await ResultsAppearAnimation();
  co_await Seconds(2, DestroyToken());
  co_await AnimateAsynchronous();
}

}  // namespace Screens

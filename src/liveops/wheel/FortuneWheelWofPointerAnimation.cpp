/*
 * Swings the pointer while the wheel turns and runs a gleam across it between spins. Both run on
 * unscaled time, so a slowed game clock does not hold them. SpinAnimation sets up _swinging, and
 * Tick reads its count at every update to place the sounds.
 */
#include "liveops/wheel/FortuneWheelWofPointerAnimation.h"

#include <cmath>

#include "engine/motion/Moves.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

using namespace Engine;

void FortuneWheelWofPointerAnimation::StartShiningAnimation() {
  StopShiningAnimation();
  _shining = Sequence().Target(this).Unscaled().Loops(Endless);
  for (const Gleam& gleam : {shine, circle})
    _shining.Insert(shineInterval, MoveLocalY(*gleam.object, gleam.end, shineDuration).Ease(Ease::Linear));
}

void FortuneWheelWofPointerAnimation::StopShiningAnimation() {
  _shining.Kill();
  for (const Gleam& gleam : {shine, circle})
    gleam.object->SetLocalPosition({gleam.object->LocalPosition().x, gleam.start, 0});
}

void FortuneWheelWofPointerAnimation::SpinAnimation(float spinDuration) {
  // Ten swings of 0.1 s fill each whole second, so 3.7 gives 30. The count is even, which brings
  // the yoyo back to where it began.
  const int swings = std::isfinite(spinDuration) ? static_cast<int>(spinDuration) * 10 : 0;
  if (swings <= 0) return;
  _lastTick = -1;
  _swinging = RotateShortWay(*wofPointer, -10, YoyoDuration).Loops(swings, Loop::Yoyo);
  Sequence()
      .Target(this)
      .Unscaled()
      .Append(_swinging)
      .Ease(wofPointerCurve)
      .OnUpdate(this, [this, swings] { Tick(swings); })
      .OnComplete(this, [this] { RotateShortWay(*wofPointer, 0, 1).Unscaled(); });
}

// At the start and after every second swing, but not at the very end.
void FortuneWheelWofPointerAnimation::Tick(int swings) {
  // Rounds down to an even count: 7 swings done still read as 6, which has already sounded.
  const int done = _swinging.CompletedLoops() / 2 * 2;
  if (done <= _lastTick || done == swings) return;
  _lastTick = done;
  Presentation::LwkAudioManager::Get()->WheelOfFortuneSpin();
}

}  // namespace LiveOps

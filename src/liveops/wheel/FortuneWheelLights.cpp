/*
 * Moves the rays and the two rings of lamps with endless tweens. Flashing uses the same lamps as
 * the chases, so it pauses them and resumes them afterwards; StartIdling has to come first, as it
 * creates them.
 */
#include "liveops/wheel/FortuneWheelLights.h"

#include "engine/motion/Moves.h"

namespace LiveOps {

using namespace Engine;

void FortuneWheelLights::SetAlpha(float alpha) {
  for (const Lamps* ring : {&outerRingLights, &innerRingLights}) {
    for (const auto& lamp : *ring)
      lamp->SetAlpha(alpha);
  }
}

void FortuneWheelLights::StartIdling() {
  EnableLights(false);
  // Without this a second start would leave two chases writing to the same lamps.
  StopIdling();
  raysImage->SetLocalAngles({});
  _rays = Rotate(*raysImage, 360, 20).Ease(Ease::Linear).Loops(Endless, Loop::Incremental).Unscaled();
  _outerChase = Chase(outerRingLights, false);
  _innerChase = Chase(innerRingLights, true);
}

void FortuneWheelLights::StopIdling() {
  for (const Tween& motion : {_rays, _outerChase, _innerChase})
    motion.Kill();
}

// One pair of opposite lamps is lit at a time.
Tween FortuneWheelLights::Chase(const Lamps& lamps, bool backwards) {
  const std::size_t count = lamps.size(), half = count / 2;
  // Fewer than two lamps make no pair, so the ring gets an empty tween.
  if (half == 0) return {};
  const Tween chase = Sequence().Target(this).Unscaled().Loops(Endless);
  for (std::size_t step = 0; step < half; ++step) {
    // With 8 lamps the pairs run 0+4, 1+5, 2+6, 3+7, and backwards 0+4, 7+3, 6+2, 5+1. The
    // remainder turns the 8 of step 0 into 0.
    const std::size_t first = backwards ? (count - step) % count : step;
    const std::size_t second = first < half ? first + half : first - half;
    const auto light = [a = lamps[first], b = lamps[second]](float alpha) {
      a->color.a = b->color.a = alpha;
    };
    chase.AppendCallback(this, [light] { light(1); })
        .AppendInterval(alternateTime)
        .AppendCallback(this, [light] { light(0); });
  }
  return chase;
}

void FortuneWheelLights::StartFlashing() {
  _outerChase.Pause();
  _innerChase.Pause();
  _flashing = Animate(this, 1.f, 0.f, flashingTime, [this](float alpha) { SetAlpha(alpha); })
                  .Loops(Endless, Loop::Yoyo)
                  .Unscaled();
}

void FortuneWheelLights::StopFlashing() {
  _flashing.Kill();
  // The blinking may be cut off at any brightness, so the lamps go dark before the chases resume.
  EnableLights(false);
  _outerChase.Play();
  _innerChase.Play();
}

}  // namespace LiveOps

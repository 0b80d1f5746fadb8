/*
 * Moves the stripe across with a tween whose completion calls Shine again with repeatDelay, so the
 * cycle keeps itself going; only the first run starts without a delay.
 */
#include "presentation/common/CodedShine.h"

#include "engine/base/Errors.h"
#include "engine/motion/Views.h"

namespace Presentation {

namespace {

// Of the way's ends, as shares of the width.
float StartOf(ShineDirection direction) {
  switch (direction) {
    case ShineDirection::LEFT_TO_RIGHT:
      return -0.75f;
    case ShineDirection::RIGHT_TO_LEFT:
      return 0.75f;
  }
  throw Engine::OutOfRangeError("shineDirection");
}

}  // namespace

void CodedShine::OnStart() {
  Shine(0);
}

void CodedShine::Shine(float delay) {
  _tween.Kill();
  // For a width of 200, left to right, the stripe goes from -150 to 150.
  const float start = StartOf(shineDirection) * Need<Engine::Rectangle>().Width();
  shineRectTransform->SetAnchoredPosition({start, 0});
  _tween = Engine::MoveAnchoredX(*shineRectTransform, -start, duration);
  _tween.Ease(Engine::Ease::Linear).Delay(delay).Loops(shineLoops).OnComplete(this, [this] {
    Shine(repeatDelay);
  });
}

}  // namespace Presentation

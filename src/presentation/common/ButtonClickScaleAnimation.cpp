/*
 * Scales the object down on press and back on release. Both goals derive from the scale read at
 * start, so quick repeated presses don't shrink it further and further.
 */
#include "presentation/common/ButtonClickScaleAnimation.h"

#include "engine/motion/Moves.h"

namespace Presentation {

void ButtonClickScaleAnimation::OnStart() {
  _initialScale = Object().LocalScale();
}

void ButtonClickScaleAnimation::OnPointerDown(const Engine::PointerEvent&) {
  Engine::Scale(Object(), _initialScale * scaleMultiplier, scaleDuration).OnStart(this, [this] {
    OnAnimationStart();
  });
}

void ButtonClickScaleAnimation::OnPointerUp(const Engine::PointerEvent&) {
  Engine::Scale(Object(), _initialScale, scaleDuration).OnComplete(this, [this] { OnAnimationEnd(); });
}

}  // namespace Presentation

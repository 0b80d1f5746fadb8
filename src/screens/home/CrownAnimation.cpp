/*
 * Puts the object at its start target and builds a tween that moves and turns it through the
 * middle target to the end one, then squashes it and gives it back its scale.
 */
#include "screens/home/CrownAnimation.h"

#include "engine/motion/Moves.h"

namespace Screens {

using namespace Engine;

Tween CrownAnimation::AnimateCrownSequence() {
  SceneObject& part = Object();
  const Vector3 scale = startTarget->LocalScale();
  part.SetLocalAngles({});
  part.SetLocalPosition(startTarget->LocalPosition());
  part.SetLocalScale(scale);
  const float up = animateToMiddleTargetDuration, down = animateToEndTargetDuration;
  // The squash is scaleDownVector times the start's x scale: at x = 2 the default gives (2.1, 1.6,
  // 2).
  return Sequence()
      .Append(MoveLocal(part, middleTarget->LocalPosition(), up))
      .Join(Rotate(part, middleTarget->LocalAngles(), up).Ease(Ease::InSine))
      .Append(MoveLocal(part, endTarget->LocalPosition(), down).Ease(Ease::InOutQuad))
      .Join(Rotate(part, endTarget->LocalAngles(), down).Ease(Ease::InOutSine))
      .Append(Scale(part, scaleDownVector * scale.x, animateScaleDuration).Ease(Ease::OutSine))
      .Append(Scale(part, scale, animateScaleDuration).Ease(Ease::InSine))
      .OnStart(this, [this] { Object().SetActive(true); });
}

}  // namespace Screens

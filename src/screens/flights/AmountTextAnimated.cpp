/*
 * Restarts one reused label for each amount: it is reset, then rises, grows and fades at once, and
 * is hidden at the end.
 */
#include "screens/flights/AmountTextAnimated.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"

namespace Screens {

using namespace Engine;

void AmountTextAnimated::Animate(int amount, Vector3 startPosition) {
  // Otherwise an earlier flight would go on moving the label and hide it midway through the new
  // one.
  _rise.Kill();
  textComponent->text = "+" + std::to_string(amount);
  SceneObject& label = Object();
  label.SetPosition(startPosition);
  label.SetLocalScale(1);
  canvasGroup->alpha = 1;
  label.SetActive(true);

  // Read after SetPosition, so the rise is measured from the new start.
  _rise =
      Sequence()
          .Append(MoveLocalY(label, label.LocalPosition().y + moveUpDistance, animDuration).Ease(moveEase))
          .Join(Scale(label, scaleUpAmount, animDuration).Ease(scaleEase))
          .Join(Fade(*canvasGroup, 0, animDuration).Ease(fadeOutEase))
          .OnComplete(this, [this] { Object().SetActive(false); });
}

}  // namespace Screens

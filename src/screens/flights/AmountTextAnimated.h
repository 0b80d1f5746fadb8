/*
 * Holds the label, its timing and the one running animation, so a new amount replaces the one
 * still in the air.
 */
#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Group.h"
#include "engine/ui/Label.h"

namespace Screens {

// The "+25" that rises where coins were earned.
class AmountTextAnimated final : public Engine::Component {
 public:
  Engine::Ref<Engine::Group> canvasGroup;
  Engine::Ref<Engine::Label> textComponent;
  float moveUpDistance = 260;  // reference units
  float scaleUpAmount = 1.4f;
  float animDuration = 1.8f;
  Engine::Easing moveEase = Engine::Ease::OutCubic, scaleEase = Engine::Ease::OutBack;
  // Fades late: halfway through, only about 3% of the opacity is gone.
  Engine::Easing fadeOutEase = Engine::Ease::InQuint;

  void Animate(int amount, Engine::Vector3 startPosition);

 private:
  // Kept so that the next Animate can stop it.
  Engine::Tween _rise;
};

}  // namespace Screens

/*
 * A bar drawn by the fill of one picture, set at once or by an animation. Both ways put the amount
 * through the same remap and clamp, and subclasses can override them to move further parts along.
 */
#pragma once

#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"
#include "engine/ui/Picture.h"

namespace LiveOps {

class ProgressBar : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> fillImage;
  bool useRemapValue = false;  // for a bar whose ends are hidden
  // The fill shown for an amount of 0 and of 1, used only while useRemapValue is on.
  float minRemapFillAmount = 0, maxRemapFillAmount = 1;

  virtual void FillAmount(float fillAmount) {
    fillImage->fillAmount = GetFillAmountRemappedAndClamped(fillAmount);
  }
  virtual Engine::Tween FillAmountAnimationSequence(float fillAmount, float fillDuration);
  virtual void SetProgressBarColor(Engine::Color color) { fillImage->color = color; }
  float GetFillAmountRemappedAndClamped(float fillAmount) const;
};

}  // namespace LiveOps

#pragma once

#include "engine/ui/Rectangle.h"
#include "liveops/views/ProgressBar.h"

namespace LiveOps {

class CircularProgressBar final : public ProgressBar {
 public:
  // The handle turns with the end of the fill. Both may be absent: the kit's ring draws its own ends.
  Engine::Ref<Engine::Picture> handlerEdgeImage;
  Engine::Ref<Engine::Rectangle> fillHandler;

  void FillAmount(float fillAmount) override;
  Engine::Tween FillAmountAnimationSequence(float fillAmount, float fillDuration) override;
  void SetProgressBarColor(Engine::Color color) override;

 private:
  float AngleOf(float fillAmount) const { return -360 * GetFillAmountRemappedAndClamped(fillAmount); }
};

}  // namespace LiveOps

/*
 * Keeps a handle at the end of a ring's fill. Each override first lets the base bar do its part,
 * then gives the handle the matching angle or colour if it is there.
 */
#include "liveops/views/CircularProgressBar.h"

#include "engine/motion/Moves.h"

namespace LiveOps {

void CircularProgressBar::FillAmount(float fillAmount) {
  ProgressBar::FillAmount(fillAmount);
  // Without a remap, a quarter filled gives -90 degrees.
  if (fillHandler) fillHandler->Object().SetLocalAngles({0, 0, AngleOf(fillAmount)});
}

Engine::Tween CircularProgressBar::FillAmountAnimationSequence(float fillAmount, float fillDuration) {
  Engine::Tween sequence = ProgressBar::FillAmountAnimationSequence(fillAmount, fillDuration);
  // Joined rather than appended, so that the handle turns while the ring fills and both end
  // together.
  if (fillHandler) sequence.Join(Engine::Rotate(fillHandler->Object(), AngleOf(fillAmount), fillDuration));
  return sequence;
}

void CircularProgressBar::SetProgressBarColor(Engine::Color color) {
  ProgressBar::SetProgressBarColor(color);
  if (handlerEdgeImage) handlerEdgeImage->color = color;
}

}  // namespace LiveOps

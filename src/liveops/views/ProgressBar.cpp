/*
 * Builds the animated fill and holds the one calculation that turns an amount into what the
 * picture shows.
 */
#include "liveops/views/ProgressBar.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/Views.h"

namespace LiveOps {

Engine::Tween ProgressBar::FillAmountAnimationSequence(float fillAmount, float fillDuration) {
  return Engine::Sequence().Append(
      Engine::Fill(*fillImage, GetFillAmountRemappedAndClamped(fillAmount), fillDuration));
}

float ProgressBar::GetFillAmountRemappedAndClamped(float fillAmount) const {
  // The clamp comes last: with a remap from 0.1 to 0.9, 0 gives 0.1, and 1.5 gives 1.3, which is
  // cut to 1.
  return std::clamp(
      useRemapValue ? std::lerp(minRemapFillAmount, maxRemapFillAmount, fillAmount) : fillAmount, 0.f, 1.f);
}

}  // namespace LiveOps

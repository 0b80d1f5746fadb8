/*
 * Plays the bonus celebration: ShowReward fades it in and grows the circle, Confirm plays the
 * reverse, and Hide drops it at once.
 */
#include "liveops/puzzlesale/PuzzleSaleBigCoinReward.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"

namespace LiveOps {

using namespace Engine;

void PuzzleSaleBigCoinReward::ShowReward() {
  // Stops an earlier motion and clears the alpha; it also deactivates the object, so SetActive
  // must follow.
  Hide();
  Object().SetActive(true);
  circleHolder->SetLocalScale(0);
  _motion = Sequence()
                .Target(this)
                .Unscaled()
                .Append(Fade(*canvasGroup, 1, 0.1f))
                .Append(Scale(*circleHolder, 1, 0.4f).Ease(Ease::OutBack))
                .OnComplete(this, [this] { canvasGroup->interactable = true; });
}

void PuzzleSaleBigCoinReward::Confirm() {
  // Switched off first, so a second press cannot start the closing again.
  canvasGroup->interactable = false;
  _motion = Sequence()
                .Target(this)
                .Unscaled()
                .Append(Scale(*circleHolder, 0, 0.2f))
                .Append(Fade(*canvasGroup, 0, 0.3f))
                .OnComplete(this, [this] { Object().SetActive(false); });
}

void PuzzleSaleBigCoinReward::Hide() {
  // Killed first, or a running motion could change the values set below.
  _motion.Kill();
  canvasGroup->alpha = 0;
  canvasGroup->interactable = false;
  Object().SetActive(false);
}

}  // namespace LiveOps

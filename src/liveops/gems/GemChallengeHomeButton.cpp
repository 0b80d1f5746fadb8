/*
 * Shows the current chest's progress on a button, either at once or as gems that fly in later.
 * UpdateView only notes a pending flight, and AnimateSynchronous plays it and then settles the new
 * state. In between, the gem counter holds the gems to fly instead of those shown.
 */
#include "liveops/gems/GemChallengeHomeButton.h"

#include <utility>

#include "liveops/gems/GemChallengeController.h"

namespace LiveOps {

GemChallengeController& GemChallengeHomeButton::Gems() const {
  return Controller<GemChallengeController>();
}

void GemChallengeHomeButton::UpdateView(bool instant, float fillAmount, bool skipAnimation) {
  if (_willAnimate && !skipAnimation) return;
  _willAnimate = !instant;
  // With 12 shown and 15 held, an animated update leaves 3 to fly; an instant one stores 15 as
  // shown.
  _gemsCollected = Gems().TokensHeld() - (instant ? 0 : _gemsCollected);
  if (instant) UpdateCircularBarAndChest(fillAmount);
}

void GemChallengeHomeButton::UpdateCircularBarAndChest(float fillAmount) {
  _fillAmount = fillAmount;
  progressBar->FillAmount(fillAmount);
  EnableDisableIcons(fillAmount >= 1);
}

void GemChallengeHomeButton::EnableDisableIcons(bool maximumFill) {
  progressBar->SetProgressBarColor(maximumFill ? completedColor : inProgressColor);
  attentionIcon->SetActive(maximumFill);
  claimObject->SetActive(maximumFill);
  timeObject->SetActive(!maximumFill);
  // The number of claimed tiers picks the chest: 0 lights bronze, 2 gold, and at 3 all stay
  // hidden.
  for (int tier = 0; const auto& chest : {bronzeChest, silverChest, goldChest})
    chest->SetActive(tier++ == Gems().GetStateFromChests());
}

Engine::Task<void> GemChallengeHomeButton::AnimateSynchronous() {
  if (!_willAnimate || _fillAmount >= 1) co_return;
  _willAnimate = false;
  _fillAmount = Gems().GetFillAmount();
  // Takes the gems to fly and turns the counter back into gems shown.
  const int won = std::exchange(_gemsCollected, Gems().TokensHeld());
  if (won <= 0 || !Object().IsActive()) co_return UpdateCircularBarAndChest(_fillAmount);
  const Engine::Tween sequence = FlyIn(collectableImage, won);
  // The ring fills after the gems land, and the icons switch last, so the claim tag does not
  // appear early.
  sequence.Append(progressBar->FillAmountAnimationSequence(_fillAmount, timings.fillProgressBarDuration))
      .AppendCallback(this, [this] { EnableDisableIcons(_fillAmount >= 1); });
  co_await sequence.Ended();
}

}  // namespace LiveOps

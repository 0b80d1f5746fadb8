/*
 * Shows the pass on its button: icon, number of unclaimed rewards and a ring for the tier in
 * progress. UpdateView copies the controller's state at once, unless an animation is due; then the
 * old values stay until AfterFlight plays the ring forward and ends in UpdateView.
 */
#include "liveops/pass/MonthlyPassHomeButton.h"

#include "ads/VipHelper.h"
#include "liveops/pass/MonthlyPassController.h"

namespace LiveOps {

MonthlyPassController& MonthlyPassHomeButton::Pass() const {
  return Controller<MonthlyPassController>();
}

void MonthlyPassHomeButton::UpdateView() {
  buttonIcon->image = Ads::VipHelper::IsVipActive() ? monthlyPassVipSprite : monthlyPassSprite;
  // The icon follows the VIP state at once, while tier, count and ring wait for the animation.
  if (WillAnimate()) return;
  _inProgressTier = Pass().GetInProgressTier();
  SetupUnclaimedRewardsIcon();
  UpdateCircularBar(Pass().GetFillAmount());
}

void MonthlyPassHomeButton::SetupUnclaimedRewardsIcon() {
  UpdateTokensText(Pass().GetNoOfUnclaimedRewards());
}

void MonthlyPassHomeButton::UpdateCircularBar(float fillAmount) {
  progressBar->FillAmount(fillAmount);
  progressBar->SetProgressBarColor(fillAmount >= 1 ? completedColor : inProgressColor);
}

// The ring goes round once, however many tiers the win has filled.
void MonthlyPassHomeButton::AfterFlight(const Engine::Tween& sequence) {
  const float seconds = timings.fillProgressBarDuration;
  const int tier = Pass().GetInProgressTier();
  // The field still holds the tier last shown. The exchange stores the new one and compares the
  // old, so going from 2 to 4 adds a single round, and a win within one tier adds none.
  if (std::exchange(_inProgressTier, tier) < tier) {
    sequence.Append(progressBar->FillAmountAnimationSequence(1, seconds))
        .AppendCallback(this, [this, isLast = tier == Pass().GetLastTierIndex()] {
          SetupUnclaimedRewardsIcon();
          UpdateCircularBar(isLast ? 1 : 0);
        });
  }
  sequence.Append(progressBar->FillAmountAnimationSequence(Pass().GetFillAmount(), seconds))
      .AppendCallback(this, &MonthlyPassHomeButton::UpdateView);
}

}  // namespace LiveOps

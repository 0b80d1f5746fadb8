/*
 * Drives the bar above the ladder in two ways: UpdateProgressBar writes a finished state at once,
 * while the Animate methods return tweens for a caller to string together. One sequence counts the
 * stars while the fill moves; the other marks a filled tier, turns the number over and can empty
 * the bar for the next one. They write the same label, fill and diamond, so the plain update
 * belongs after a chain, not in its middle.
 */
#include "liveops/pass/MonthlyPassProgressBar.h"

#include "ads/VipHelper.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/values/Format.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

using Engine::Tween;
using Presentation::LwkAudioManager;

void MonthlyPassProgressBar::SetupVip() {
  monthlyPassImage->image = Ads::VipHelper::IsVipActive() ? monthlyPassVipSprite : monthlyPassSprite;
}

void MonthlyPassProgressBar::UpdateProgressBar(int inProgressTier, int inProgressStars, int currentTierCost) {
  // A cost of 0 counts as full with 0 stars, which also keeps the division below from a zero
  // divisor. With 3 stars of 9 the text is 3/9 and the fill a third.
  const bool full = inProgressStars >= currentTierCost;
  const bool hasNoTierToFill = currentTierCost == 0;  // the ladder has but the one that is free
  currentStarsProgressTmp->text =
      hasNoTierToFill ? "" : Engine::Text::Format(TierProgressFormat, inProgressStars, currentTierCost);
  progressBarFill->fillAmount =
      full ? 1 : static_cast<float>(inProgressStars) / static_cast<float>(currentTierCost);
  nextTierTmp->text = std::to_string(inProgressTier);
  nextTierDiamondImage->image = full ? reachedDiamondSprite : unreachedDiamondSprite;
}

Tween MonthlyPassProgressBar::CountStars(int from, int to, int tierCost) {
  return Engine::Count(*currentStarsProgressTmp, from, to, progressBarFillTime, [tierCost](long long stars) {
    return Engine::Text::Format(TierProgressFormat, static_cast<int>(stars), tierCost);
  });
}

Tween MonthlyPassProgressBar::AnimateProgressBar(float fillAmount) {
  return Engine::Fill(*progressBarFill, fillAmount, progressBarFillTime);
}

Tween MonthlyPassProgressBar::AnimateProgressBarSequence(int currentStars, int endValue, int tierCost,
                                                         float fillAmount) {
  // The fill is joined to the count and lasts as long, so text and bar arrive together.
  return Engine::Sequence()
      .AppendCallback(this,
                      [this] {
                        if (Object().IsActive()) LwkAudioManager::Get()->WeeklyRewardItemReachedTopBar();
                      })
      .Append(CountStars(currentStars, endValue, tierCost))
      .Join(AnimateProgressBar(fillAmount));
}

Tween MonthlyPassProgressBar::AnimateProgressBarWhenFull(int nextTierIndex, bool resetFillAmount) {
  Engine::SceneObject& diamond = nextTierDiamondImage->Object();
  return Engine::Sequence()
      .AppendCallback(this,
                      [this] {
                        nextTierDiamondImage->image = reachedDiamondSprite;
                        if (Object().IsActive()) LwkAudioManager::Get()->RenovateItemCollect();
                      })
      .Append(Engine::Scale(diamond, 1.1f, scaleDiamondTime))
      .AppendCallback(this,
                      [this, nextTierIndex, resetFillAmount] {
                        // Number and diamond change while the diamond is at its largest. With
                        // resetFillAmount false the bar stays full and the diamond keeps its
                        // reached look, as at the top of the ladder.
                        nextTierTmp->text = std::to_string(nextTierIndex);
                        if (resetFillAmount) nextTierDiamondImage->image = unreachedDiamondSprite;
                      })
      .Append(Engine::Scale(diamond, 1, scaleDiamondTime))
      .AppendCallback(this, [this, resetFillAmount] {
        if (resetFillAmount) progressBarFill->fillAmount = 0;
      });
}

}  // namespace LiveOps

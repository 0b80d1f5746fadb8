#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace LiveOps {

// Above the ladder: the stars of the tier in progress, and its number at the end of the bar. What still
// counts when the player has left makes no sound.
class MonthlyPassProgressBar final : public Engine::Component {
 public:
  static constexpr const char* TierProgressFormat = "{0}/{1}";

  Engine::Ref<Engine::Picture> progressBarFill, nextTierDiamondImage, monthlyPassImage;
  Engine::Ref<Engine::Label> currentStarsProgressTmp, nextTierTmp;
  Engine::Image unreachedDiamondSprite, reachedDiamondSprite, monthlyPassSprite, monthlyPassVipSprite;
  float progressBarFillTime = 0.25f, scaleDiamondTime = 0.125f;

  void SetupVip();
  void UpdateProgressBar(int inProgressTier, int inProgressStars, int currentTierCost);

  Engine::Tween AnimateProgressBarSequence(int currentStars, int endValue, int tierCost, float fillAmount);
  Engine::Tween AnimateProgressBarWhenFull(int nextTierIndex, bool resetFillAmount);
  Engine::Tween AnimateText(int currentStars, int tierCost) {
    return CountStars(currentStars, tierCost, tierCost);
  }
  Engine::Tween AnimateProgressBar(float fillAmount);

 private:
  Engine::Tween CountStars(int from, int to, int tierCost);
};

}  // namespace LiveOps

#pragma once

#include "liveops/views/CollectingShowButton.h"

namespace LiveOps {

class MonthlyPassController;

// On the home and on the results screen: the ticket in a ring, and how many rewards wait.
class MonthlyPassHomeButton final : public CollectingShowButton {
 public:
  Engine::Image monthlyPassSprite, monthlyPassVipSprite;
  Engine::Color inProgressColor, completedColor;

  void SetWillAnimateAndStarsAmount(int starsCollected) { SetWillAnimate(starsCollected); }
  void UpdateView();  // while stars wait to fly in, only the icon

 protected:
  void AfterFlight(const Engine::Tween& sequence) override;

 private:
  MonthlyPassController& Pass() const;
  void SetupUnclaimedRewardsIcon();
  void UpdateCircularBar(float fillAmount);

  int _inProgressTier = 0;  // the one that the ring shows
};

}  // namespace LiveOps

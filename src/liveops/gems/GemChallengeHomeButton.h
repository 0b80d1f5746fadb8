#pragma once

#include "liveops/views/CollectingShowButton.h"

namespace LiveOps {

class GemChallengeController;

// On the home and on the results screen: the chest that is being filled, in a ring.
class GemChallengeHomeButton final : public CollectingShowButton {
 public:
  Engine::Ref<Engine::SceneObject> claimObject, timeObject, bronzeChest, silverChest, goldChest;
  Engine::Color inProgressColor, completedColor;

  // While gems wait to fly in, only an update that skips their flight is taken.
  void UpdateView(bool instant, float fillAmount, bool skipAnimation);
  void UpdateCircularBarAndChest(float fillAmount);
  void EnableDisableIcons(bool maximumFill);
  Engine::Task<void> AnimateSynchronous() override;

 private:
  GemChallengeController& Gems() const;

  int _gemsCollected = 0;  // those shown; while a flight is pending, those that will fly
  bool _willAnimate = false;
  float _fillAmount = 0;
};

}  // namespace LiveOps

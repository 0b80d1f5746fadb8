#pragma once

#include "liveops/contest/ContestButton.h"
#include "liveops/river/RiverAdventureController.h"

namespace LiveOps {

// Its ring shows how far down the river the player is.
class RiverAdventureHomeButton final : public ContestButton {
 public:
  void UpdateFill(float amount) { progressBar->FillAmount(amount); }
  void SetWaitAnimations() {
    if (!WillAnimate()) SetWillAnimate();
  }

 protected:
  void AfterFlight(const Engine::Tween& sequence) override {
    const float fill = Controller<RiverAdventureController>().Progress();
    sequence.Append(progressBar->FillAmountAnimationSequence(fill, timings.fillProgressBarDuration));
  }
};

}  // namespace LiveOps

#pragma once

#include "liveops/views/CollectingShowButton.h"

namespace LiveOps {

class RiverAdventureController;

// Its ring shows how far down the river the player is.
class RiverAdventureHomeButton final : public CollectingShowButton {
 public:
  void HasInternetConnection(bool isConnected) override;
  void SetWaitingStart(bool show);
  void UpdateFill(float amount) { progressBar->FillAmount(amount); }
  void SetWaitAnimations() {
    if (!WillAnimate()) SetWillAnimate();
  }

 protected:
  void AfterFlight(const Engine::Tween& sequence) override;

 private:
  RiverAdventureController& River() const;
};

}  // namespace LiveOps

/*
 * Switches a cover over the store on and off, at once or with a delayed fade. Both ways out end in
 * DeactivateScreen, which unregisters the back-key listener that ActivateScreen registered.
 */
#include "store/panels/StoreLoadingScreenController.h"

#include "engine/motion/Views.h"
#include "framework/native/BackButtonController.h"

namespace Store {

namespace {
constexpr float OverlayFadeSeconds = 0.5f;
}

void StoreLoadingScreenController::ActivateScreen() {
  Engine::KillTweens(cGroup);  // an earlier fade must not uncover a purchase
  cGroup->alpha = 1;
  loadingScreen->SetActive(true);
  Quillon::BackButtonController::Register(this);
}

void StoreLoadingScreenController::DeactivateScreen() {
  Engine::KillTweens(cGroup);
  Quillon::BackButtonController::Unregister(this);
  loadingScreen->SetActive(false);
  cGroup->alpha = 0;
}

void StoreLoadingScreenController::ActivateAndAutoDisable(float seconds) {
  ActivateScreen();
  // With seconds = 2 the cover stays opaque for 2 s and is gone after 2.5 s, even while game time
  // stands still.
  Engine::Fade(*cGroup, 0, OverlayFadeSeconds)
      .Delay(seconds)
      .Unscaled()
      .OnComplete(this, &StoreLoadingScreenController::DeactivateScreen);
}

}  // namespace Store

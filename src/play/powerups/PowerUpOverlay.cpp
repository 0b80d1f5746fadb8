/*
 * Shows the banner for a power-up on hold and reports when the player puts it back.
 * EnterPowerUpMode and ExitPowerUpMode belong together, as they register and unregister the back
 * key.
 */
#include "play/powerups/PowerUpOverlay.h"

#include "framework/native/BackButtonController.h"
#include "kit/Motion.h"

namespace Play {

void PowerUpOverlay::OnCreate() {
  cancelButton->onClick.Add(this, &PowerUpOverlay::CancelPowerUpMode);
}

void PowerUpOverlay::EnterPowerUpMode(const std::string& powerUpDescriptionKey,
                                      Engine::Callback<> exitPowerUpMode) {
  Kit::Appear(*this);
  description->SetLocalizationKey(powerUpDescriptionKey);
  _onCancel = std::move(exitPowerUpMode);
  Quillon::BackButtonController::Register(this);
}

void PowerUpOverlay::CancelPowerUpMode() {
  // Copied because ExitPowerUpMode empties _onCancel. The call comes last, so the callback finds
  // the banner closed and may open it again without having that undone.
  const Engine::Callback<> cancel = _onCancel;
  ExitPowerUpMode();
  cancel();
}

void PowerUpOverlay::ExitPowerUpMode() {
  Quillon::BackButtonController::Unregister(this);
  _onCancel = {};
  Object().SetActive(false);
}

}  // namespace Play

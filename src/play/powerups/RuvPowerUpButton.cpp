/*
 * Reports the choice from two places: when this button becomes the selected one, and at the click
 * itself if its power-up can't be canceled.
 */
#include "play/powerups/RuvPowerUpButton.h"

namespace Play {

void RuvPowerUpButton::OnPowerUpSelected(PowerUpButton* powerUpButton) {
  PowerUpButton::OnPowerUpSelected(powerUpButton);
  canvasGroup->alpha = IsAnotherOnHold() ? 0.6f : 1;
  selectedBackground->SetActive(powerUpButton == this);
  if (powerUpButton == this) OnPowerUpSelectedForPhaseTwo(*this);
}

void RuvPowerUpButton::OnClick() {
  PowerUpButton::OnClick();
  if (!references->canBeCanceled) OnPowerUpSelectedForPhaseTwo(*this);
}

}  // namespace Play

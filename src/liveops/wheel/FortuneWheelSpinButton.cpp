/*
 * Paints the button from the flags of one state, each read by itself.
 */
#include "liveops/wheel/FortuneWheelSpinButton.h"

#include "kit/Buttons.h"

namespace LiveOps {

void FortuneWheelSpinButton::SetState(FortuneWheelSpinButtonState buttonState) {
  using State = FortuneWheelSpinButtonState;
  const bool vip = HasFlag(buttonState, State::Vip);
  Kit::Recolor(*button, (vip ? vipStyle : normalStyle).color);
  // The Interactable flag alone decides; a state without it disables the button, whether
  // NonInteractable is set or not.
  button->interactable = HasFlag(buttonState, State::Interactable);
  watchAdImage->SetActive(HasFlag(buttonState, State::RewardedAd));
  vipImage->SetActive(vip);
}

}  // namespace LiveOps

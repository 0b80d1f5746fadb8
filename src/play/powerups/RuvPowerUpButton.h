#pragma once

#include "play/powerups/PowerUpButton.h"

namespace Play {

// Glows while its power-up is in hand and fades while another one is.
class RuvPowerUpButton final : public PowerUpButton {
 public:
  Engine::Ref<Engine::SceneObject> selectedBackground;
  // The player has chosen it: it now waits for its target, or needs none.
  Engine::CallbackList<RuvPowerUpButton&> OnPowerUpSelectedForPhaseTwo;

  void OnPowerUpSelected(PowerUpButton* powerUpButton) override;
  void OnClick() override;
};

}  // namespace Play

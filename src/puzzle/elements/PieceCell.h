#pragma once

#include "engine/objects/Component.h"
#include "puzzle/Words.h"

namespace RUV::Core::GridElements {

// One cell of a piece, with the mark that a waiting bomb shows on it.
class PieceCell : public Engine::Component {
 public:
  Ref<Engine::SceneObject> powerUpRenderer;

  void EnterPowerUpMode(PowerUpType powerUpType) {
    if (powerUpType == PowerUpType::Bomb && powerUpRenderer) {
      powerUpRenderer->SetActive(true);
    }
  }
  void ExitPowerUpMode() {
    if (powerUpRenderer) {
      powerUpRenderer->SetActive(false);
    }
  }
};

}  // namespace RUV::Core::GridElements

#pragma once

#include "engine/ui/Button.h"

namespace Screens {

// One tap lets the game's time run faster for as long as this is enabled, where the flow record allows it.
class ResultsSpeedUpOnClick final : public Engine::Component {
 public:
  float timeScaleOnTouch = 3;
  Engine::Ref<Engine::Button> button;

  void OnEnable() override;
  void OnDisable() override;

  bool IsSpedUp() const { return _isSpedUp; }
  void SpeedUp();
  static void RevertToNormalSpeed();  // IsSpedUp stays

 private:
  bool _isSpedUp = false;
};

}  // namespace Screens

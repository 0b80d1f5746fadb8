#pragma once

#include <vector>

#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"

namespace Play {

// Frost and snow over the level while its clock is frozen.
class FreezePowerUpAnimation final : public Engine::Component {
 public:
  float freezePowerUpFadeInDuration = 0.5f;
  Engine::Ref<Engine::Canvas> canvas;
  Engine::Ref<Engine::Group> canvasGroup;
  std::vector<Engine::Ref<Engine::SceneObject>> fallingParticles;

  void SetupEvents();
  void OnCloseLevel() { EnableAnimation(false, true); }
  void OnTimerStateChanged(bool frozen);
  void EnableAnimation(bool enable, bool instant);

 private:
  bool _isEnabled = false;
};

}  // namespace Play

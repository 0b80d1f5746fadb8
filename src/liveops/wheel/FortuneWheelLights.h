#pragma once
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/ui/Picture.h"

namespace LiveOps {

// The rays behind the wheel and its two rings of lamps, which chase while it waits and blink while it turns.
class FortuneWheelLights final : public Engine::Component {
 public:
  using Lamps = std::vector<Engine::Ref<Engine::Picture>>;

  Lamps outerRingLights, innerRingLights;  // clockwise
  float flashingTime = 0.2f, alternateTime = 0.4f;
  Engine::Ref<Engine::SceneObject> raysImage;

  void EnableLights(bool enable) { SetAlpha(enable ? 1 : 0); }
  void StartIdling();
  void StopIdling();
  void StartFlashing();  // the chases wait meanwhile
  void StopFlashing();

 private:
  void SetAlpha(float alpha);
  Engine::Tween Chase(const Lamps& lamps, bool backwards);

  Engine::Tween _outerChase, _innerChase, _rays, _flashing;
};

}  // namespace LiveOps

#pragma once

#include "engine/draw/ParticleEmitter.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"

namespace Screens {

// The "X2" that pops up over a reward before its amount grows.
class MultipliedRewardsAnimation final : public Engine::Component {
 public:
  Engine::Ref<Engine::Label> multipliedText;
  Engine::Ref<Engine::ParticleEmitter> uiParticle;

  Engine::Tween PlayAnimation(int multiplier, float duration);
};

}  // namespace Screens

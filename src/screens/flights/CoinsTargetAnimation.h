#pragma once

#include <vector>

#include "engine/draw/ParticleEmitter.h"
#include "engine/motion/Animator.h"

namespace Screens {

// What flying coins know of a coin counter. Look::AddCoinsTarget makes one.
class CoinsTargetAnimation final : public Engine::Component {
 public:
  std::vector<Engine::Ref<Engine::SceneObject>> coinsPath;  // the last one lies on the counter
  Engine::Ref<Engine::Animator> coinsBankAnimator;          // has the trigger "Add"
  Engine::Ref<Engine::ParticleEmitter> coinsBankParticles;
};

}  // namespace Screens

#pragma once

#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"

namespace Screens {

// Lets one part of the streak's crown hop onto the play button. Its three targets are siblings of the part.
class CrownAnimation final : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> startTarget, middleTarget, endTarget;
  float animateToMiddleTargetDuration = 0.28f, animateToEndTargetDuration = 0.23f,
        animateScaleDuration = 0.14f;
  Engine::Vector3 scaleDownVector{1.05f, 0.8f, 1};

  Engine::Tween AnimateCrownSequence();
};

}  // namespace Screens

#pragma once

#include "engine/flow/Task.h"
#include "engine/motion/Ease.h"
#include "engine/objects/ObjectTemplate.h"

namespace Screens {

struct AnimationTimingProperties {
  float duration = 0;
  Engine::Easing ease;
};

// The two steps of one flying reward: it pops up, then it hops and lands.
class RewardAnimationComponent final : public Engine::Component {
 public:
  struct Way {
    AnimationTimingProperties moveUp, moveDown;
    float moveUpValue = 0;   // reference units
    Engine::Vector3 target;  // pixels; only its height counts
    bool fadeOut = false;
    bool reverseDestination = false;  // it dips in place of the hop
  };

  Engine::Task<void> Appear(AnimationTimingProperties appearProperties,
                            Engine::ObjectTemplate particlesPrefab);
  // Destroys the icon when it lands.
  Engine::Task<void> Move(Way way, int indexForAudioToPlay, Engine::Callback<> onCloseToEnd);

 private:
  void Land(int soundIndex);
};

}  // namespace Screens

#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"

namespace Metagame {

// The "X2" that pops up over a reward before its amount grows.
class MultipliedRewardsAnimation final : public Engine::Component {
 public:
  Engine::Ref<Engine::Label> multipliedText;

  Engine::Tween PlayAnimation(int multiplier, float duration);
};

}  // namespace Metagame

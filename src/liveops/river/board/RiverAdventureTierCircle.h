#pragma once

#include "engine/motion/Views.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Picture.h"

namespace LiveOps {

// The number beside an island.
class RiverAdventureTierCircle final : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> mainImage, shadowImage;
  // Those named after a shadow are the main image's.
  Engine::Color unReachedColor, unReachedColorShadow, reachedColor, reachedColorShadow;

  void SetView(bool ahead) {
    Engine::KillTweens(this);
    mainImage->color = ahead ? unReachedColorShadow : reachedColorShadow;
    shadowImage->color = ahead ? unReachedColor : reachedColor;
  }
  void MoveToReached() {
    Engine::Sequence()
        .Target(this)
        .Unscaled()
        .Append(Engine::Tint(*mainImage, reachedColorShadow, 0.4f))
        .Join(Engine::Tint(*shadowImage, reachedColor, 0.4f));
  }
};

}  // namespace LiveOps

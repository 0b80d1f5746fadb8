#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "liveops/chests/BaseChestHomeButton.h"
#include "presentation/shared/IHomeSynchronousAnimation.h"

namespace LiveOps {

// The stars that were won since the player was last at home fly into it.
class StarChestHomeButton final : public BaseChestHomeButton, public Presentation::IHomeSynchronousAnimation {
 public:
  Engine::Ref<Engine::Rectangle> startTarget, endTarget;
  Engine::ObjectTemplate collectedItemAnimationPrefab;
  Engine::Image collectableImage;

  Engine::Task<void> AnimateSynchronous() override;
};

}  // namespace LiveOps

/*
 * Lets the home screen wait for the level chest's bar to fill, by passing its synchronous
 * animation on to the base button's FillBarIfPending.
 */
#pragma once

#include "liveops/chests/BaseChestHomeButton.h"
#include "presentation/shared/IHomeSynchronousAnimation.h"

namespace LiveOps {

class LevelChestHomeButton final : public BaseChestHomeButton,
                                   public Presentation::IHomeSynchronousAnimation {
 public:
  Engine::Task<void> AnimateSynchronous() override { return FillBarIfPending(); }
};

}  // namespace LiveOps

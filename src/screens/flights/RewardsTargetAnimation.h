#pragma once

#include "engine/ui/Layout.h"

namespace Screens {

// The two rows above a play button in which rewards gather before they fly. Look::AddRewardsTarget makes one.
class RewardsTargetAnimation final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> startPositionBelow, startPositionAbove;
  Engine::Ref<Engine::HorizontalLayout> layoutGroupBelow, layoutGroupAbove;
  Engine::Ref<Engine::Fitter> contentSizeFitterBelow, contentSizeFitterAbove;

  void OnStart() override;
  void ResetPosition();
  void EnableLayouts(bool enabled);  // off while the icons move

 private:
  Engine::Vector2 _originalPositionBelow, _originalPositionAbove;
};

}  // namespace Screens

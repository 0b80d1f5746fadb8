/*
 * Shows a goal as an icon over an optional background, filled in by one call to Setup.
 */
#pragma once

#include "engine/ui/Picture.h"

namespace Screens {

struct GoalReferences {
  Engine::Image goalIconSprite, goalBackgroundSprite;
};

// One goal in the tutorial's balloon.
class TutorialGoalView final : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> backgroundImage, iconImage;

  void Setup(const Engine::Image& iconSprite, const Engine::Image& backgroundSprite) {
    iconImage->image = iconSprite;
    backgroundImage->image = backgroundSprite;
    // Without a background image the picture is turned off, since views may be reused.
    backgroundImage->SetEnabled(bool(backgroundSprite));
  }
};

}  // namespace Screens

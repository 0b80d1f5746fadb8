#pragma once

#include <vector>

#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Rectangle.h"

namespace LiveOps {

// A car that can drive, on the track or on the booster panel. Places are anchored x.
class RaceCar final : public Engine::Component {
 public:
  static constexpr float StartDelay = 0.2f, DriveSeconds = 1;

  Engine::Ref<Engine::Rectangle> carTransform;
  Engine::Ref<Engine::Animator> carAnimator;  // with the triggers "started" and "ended"
  std::vector<Engine::Ref<Engine::SceneObject>> wheels;

  void ParkAt(float x);            // ends a drive
  Engine::Tween DriveTo(float x);  // a sequence

 private:
  Engine::Tween _drive;
};

}  // namespace LiveOps

#pragma once

#include "engine/base/Time.h"
#include "engine/objects/Component.h"

namespace Ads {

// Turns its object in real time.
class ImageRotator final : public Engine::Component {
 public:
  float speed = -120;  // degrees a second; below 0: clockwise

  void Update() override { Object().SetAngle(Object().Angle() + speed * Engine::Time::UnscaledDelta()); }
};

}  // namespace Ads

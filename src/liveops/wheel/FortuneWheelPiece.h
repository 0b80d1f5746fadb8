#pragma once
#include "engine/ui/Rectangle.h"

namespace LiveOps {

// One slice of the wheel, and the shine that sweeps over it. Its colour is part of the wheel's face.
class FortuneWheelPiece final : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> shineParent;
  Engine::Ref<Engine::Rectangle> shine;

  void Setup(float rotationAngle, float angleStepOffset);  // degrees, clockwise from the top
  void AnimateShine();
};

}  // namespace LiveOps

#pragma once
#include "engine/ui/Picture.h"
#include "engine/ui/Rectangle.h"

namespace LiveOps {

// One slice of the wheel.
class FortuneWheelPiece final : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> image;  // its pivot, the middle of its lower edge, lies on the axle
  Engine::Ref<Engine::SceneObject> edge2Parent, shineParent;
  Engine::Ref<Engine::Rectangle> shine;

  // Degrees, clockwise from the top. `fillAmount` is its share of the wheel, at most a half.
  void Setup(float rotationAngle, float fillAmount, Engine::Color color, float angleStepOffset);
  void AnimateShine();
};

}  // namespace LiveOps

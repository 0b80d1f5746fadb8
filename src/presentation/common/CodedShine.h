#pragma once

#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Rectangle.h"

namespace Presentation {

enum class ShineDirection { LEFT_TO_RIGHT = 0, RIGHT_TO_LEFT = 1 };

// Lets a stripe of light run over its rectangle, again and again.
class CodedShine final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> shineRectTransform;
  ShineDirection shineDirection = ShineDirection::LEFT_TO_RIGHT;
  int shineLoops = 1;
  float duration = 1, repeatDelay = 1;  // seconds

  void OnStart() override;

 private:
  void Shine(float delay);
  Engine::Tween _tween;
};

}  // namespace Presentation

#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"

namespace LiveOps {

// The line across the ladder above the tier in progress.
class MonthlyPassLimitBar final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> rectTransform, circleRectTransform;
  Engine::Ref<Engine::Picture> leftLine, rightLine;
  Engine::Ref<Engine::Button> button;
  float scale = 1.1f, effectDuration = 0.15f;

  // Without animation they give an empty tween.
  Engine::Tween Appear(bool animate);
  Engine::Tween Disappear(bool animate);

 private:
  Engine::Tween ShowAtOnce(float share);
  Engine::Tween FillLines(float to, float at);
};

}  // namespace LiveOps

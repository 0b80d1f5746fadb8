#pragma once

#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"

namespace Quillon::CrossPromotion {

// How a panel of icons pops in and out. Times in seconds.
class AIconsPanelAnimations : public Engine::Component {
 public:
  float delayOpen = 0.4f, delayBetweenIcons = 0.15f;
  float timeScaleOpen = 0.4f, timeScaleClose = 0.4f;
  Engine::Easing easeOpen = Engine::Ease::OutBack, easeClose = Engine::Ease::InBack;

 protected:
  // Each takes over from a motion that is still under way.
  static void SetScale(Engine::SceneObject& object, float scale);
  void PopIn(Engine::SceneObject& object, float delay, bool isIgnoreTimeScale) const;
  Engine::Tween PopOut(Engine::SceneObject& object, bool isIgnoreTimeScale) const;
};

}  // namespace Quillon::CrossPromotion

/*
 * Plays the showing and hiding of a bar made of two lines and a circle. Both effects use the same
 * line tweens and the same sound, which is heard only while the object is active, and differ in
 * whether the lines or the circle move first.
 */
#include "liveops/pass/MonthlyPassLimitBar.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

using Engine::Tween;

Tween MonthlyPassLimitBar::Appear(bool animate) {
  rectTransform->SetAnchoredPosition({});
  if (!animate) return ShowAtOnce(1);
  Engine::SceneObject& circle = circleRectTransform->Object();
  // With the default 0.15 seconds the lines fill from 0 to 0.15, the circle grows to 1.1 between
  // 0.075 and 0.225, and it settles to 1 at 0.375.
  return FillLines(1, 0)
      .Insert(0.5f * effectDuration, Engine::Scale(circle, scale, effectDuration))
      .Insert(1.5f * effectDuration, Engine::Scale(circle, 1, effectDuration));
}

Tween MonthlyPassLimitBar::Disappear(bool animate) {
  if (!animate) return ShowAtOnce(0);
  Engine::SceneObject& circle = circleRectTransform->Object();
  return FillLines(0, effectDuration)
      .Insert(0, Engine::Scale(circle, scale, effectDuration))
      .Insert(effectDuration, Engine::Scale(circle, 0, effectDuration));
}

Tween MonthlyPassLimitBar::ShowAtOnce(float share) {
  leftLine->fillAmount = rightLine->fillAmount = share;
  circleRectTransform->Object().SetLocalScale(share);
  return {};
}

Tween MonthlyPassLimitBar::FillLines(float to, float at) {
  return Engine::Sequence()
      .OnStart(this,
               [this] {
                 if (Object().IsActive()) Presentation::LwkAudioManager::Get()->MonthlyPassTierUnlock();
               })
      .Insert(at, Engine::Fill(*leftLine, to, effectDuration))
      .Insert(at, Engine::Fill(*rightLine, to, effectDuration));
}

}  // namespace LiveOps

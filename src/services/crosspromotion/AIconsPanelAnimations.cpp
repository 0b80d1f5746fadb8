/*
 * Pops objects in by scaling them up to 1 and out by scaling them to 0, with the component's times
 * and easings.
 */
#include "services/crosspromotion/AIconsPanelAnimations.h"

#include "engine/motion/Moves.h"

namespace Quillon::CrossPromotion {

void AIconsPanelAnimations::SetScale(Engine::SceneObject& object, float scale) {
  Engine::KillTweens(object);
  object.SetLocalScale(scale);
}

void AIconsPanelAnimations::PopIn(Engine::SceneObject& object, float delay, bool isIgnoreTimeScale) const {
  // Set at once, so the object stays unseen during the delay.
  SetScale(object, 0);
  Engine::Scale(object, 1, timeScaleOpen).Ease(easeOpen).Delay(delay).Unscaled(isIgnoreTimeScale);
}

Engine::Tween AIconsPanelAnimations::PopOut(Engine::SceneObject& object, bool isIgnoreTimeScale) const {
  Engine::KillTweens(object);
  // Starts from the present scale, so closing halfway through the opening makes no jump. The
  // caller gets the tween to follow its end.
  return Engine::Scale(object, 0, timeScaleClose).Ease(easeClose).Unscaled(isIgnoreTimeScale);
}

}  // namespace Quillon::CrossPromotion

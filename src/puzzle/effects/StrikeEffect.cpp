/*
 * Plays an animation whose event runs the caller's action and whose end hides the effect. The
 * action is kept by executeActionOnAnimationAlert, which holds one at a time, so Strike settles
 * the old one before it stores the next.
 */
#include "puzzle/effects/StrikeEffect.h"

#include "engine/motion/Animator.h"
#include "puzzle/effects/ExecuteActionOnAnimationAlert.h"
#include "puzzle/effects/ExplosionShake.h"
#include "puzzle/effects/PlaySound.h"
#include "puzzle/themes/ColorEffectsDatabase.h"

namespace Puzzle {

void StrikeEffect::OnCreate() {
  effectParent->SetActive(false);
  executeActionOnAnimationAlert->Need<Engine::Animator>().onEnd.Add(
      this, [this](const std::string&) { effectParent->SetActive(false); });
}

void StrikeEffect::Strike(ElementColor color, Engine::Vector3 position, Engine::Callback<> onDestroyMoment,
                          Engine::SceneObject& shakeTarget) {
  // Has to come before SetAction, which would overwrite an action that is still waiting.
  executeActionOnAnimationAlert->ExecuteAction();
  PlaySound(audioClip);
  ColorParticles(color);
  explosionShake->SetTarget(shakeTarget);
  executeActionOnAnimationAlert->SetAction(std::move(onDestroyMoment));
  effectParent->SetPosition(position);
  // Turned off first, so that turning it on is a fresh activation even while the last strike still
  // shows.
  effectParent->SetActive(false);
  effectParent->SetActive(true);
}

void StrikeEffect::Reset() {
  // The waiting action is dropped, not run: after a reset the blow doesn't fall.
  executeActionOnAnimationAlert->SetAction({});
  effectParent->SetActive(false);
}

void StrikeEffect::ColorParticles(ElementColor elementColor) {
  colorEffectsDatabase->Tint(particlesToColor, elementColor);
  smokeParticles->startColor = {};
  smokeParticles->otherStartColor = colorEffectsDatabase->GetSmokeColor(elementColor);
}

}  // namespace Puzzle

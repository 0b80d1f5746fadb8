/*
 * Switches parts of a place on and off, with or without animation. Each change of a
 * RenovationObject goes through Rest first, which clears what an earlier one left running.
 */
#include "liveops/renovation/RenovationObject.h"

#include "engine/flow/Waits.h"

namespace LiveOps {

void RenovationObject::Rest(bool visible) {
  // Otherwise a Show during a disappearance would be undone by the Hide at its end.
  StopRoutine(_disappearing);
  for (const auto& particles : {appearParticles, disappearParticles}) {
    if (particles) particles->SetActive(false);
  }
  targetImage->Object().SetActive(visible);
}

void RenovationObject::Show(bool useAnimation) {
  Rest(true);
  targetAnim->SetTrigger(useAnimation ? "Appear" : "Appear_Immediately");
  if (useAnimation && appearParticles) appearParticles->SetActive(true);
}

void RenovationObject::Hide(bool useAnimation) {
  // An animated hide keeps the picture on until Disappear is over, after 1.2 seconds.
  Rest(useAnimation);
  if (useAnimation) _disappearing = StartRoutine(Disappear());
}

Engine::Routine RenovationObject::Disappear() {
  targetAnim->SetTrigger("Disappear");
  co_await Engine::Seconds(0.2);
  if (disappearParticles) disappearParticles->SetActive(true);
  co_await Engine::Seconds(1);
  Hide(false);
}

void CleanAnimationController::Fire(const std::string& trigger) {
  for (const auto& animator : {anim, animOverlay}) {
    if (animator) animator->SetTrigger(trigger);
  }
}

}  // namespace LiveOps

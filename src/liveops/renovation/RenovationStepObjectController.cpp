/*
 * Plays a step's substeps in order, or puts them straight into their final states. Both ways stop
 * a running sequence first, so that its remaining substeps cannot change the objects afterwards.
 */
#include "liveops/renovation/RenovationStepObjectController.h"

#include "engine/flow/Waits.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

void RenovationStepSubstep::Play() const {
  using enum SubStepAnimationCategory;
  Presentation::LwkAudioManager::Get()->RenovateSound(soundsToPlay);
  if (animationCategory == Show || animationCategory == ShowWithAnimation) {
    renovationObject->Show(animationCategory == ShowWithAnimation);
  } else {
    renovationObject->Hide(animationCategory == HideWithAnimation);
  }
}

// Each substep names its own end: an old thing can end hidden when the step is shown, and visible
// when the step is hidden.
void RenovationStepSubstep::BringToFinalState(bool show) const {
  const SubStepFinalState state = show ? finalStateOnShow : finalStateOnHide;
  state == SubStepFinalState::Show ? renovationObject->Show(false) : renovationObject->Hide(false);
}

void RenovationStepObjectController::Show(bool useAnimation) {
  if (!useAnimation) return BringToFinalState(true);
  StopRoutine(_sequence);
  _sequence = StartRoutine(ShowObjectsSequence());
}

void RenovationStepObjectController::BringToFinalState(bool show) {
  StopRoutine(_sequence);
  for (const RenovationStepSubstep& substep : renovationSubsteps)
    substep.BringToFinalState(show);
}

Engine::Routine RenovationStepObjectController::ShowObjectsSequence() {
  for (const RenovationStepSubstep& substep : renovationSubsteps) {
    // Delays add up: with 0 and then 0.45, the second substep plays 0.45 seconds after the first.
    // The animations themselves are not waited for.
    if (substep.delay > 0) co_await Engine::Seconds(substep.delay);
    substep.Play();
  }
}

}  // namespace LiveOps

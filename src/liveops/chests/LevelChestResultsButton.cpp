/*
 * Hides a chest's strip before the results appear and then scales it up with a sound.
 */
#include "liveops/chests/LevelChestResultsButton.h"

#include "engine/motion/Moves.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

void LevelChestResultsButton::SetupBeforeResultsAppear() {
  BeforeShowPanel();
  // Taken once, since a later call could find the strip at 0 or half grown and keep that as its
  // full size.
  if (_initialScale == Engine::Vector3()) _initialScale = Object().LocalScale();
  Object().SetLocalScale(0);
}

Engine::Task<void> LevelChestResultsButton::ResultsAppearAnimation() {
  Presentation::LwkAudioManager::Get()->ResultsChestBarAppears();
  co_await Engine::Scale(Object(), _initialScale, appearAnimationDuration).Ease(appearAnimationCurve).Ended();
}

}  // namespace LiveOps

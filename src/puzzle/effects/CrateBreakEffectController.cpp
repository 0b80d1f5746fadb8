/*
 * Shows one idle effect from the store where a crate broke and puts it back after SecondsInUse, so
 * that later crates can use it again.
 */
#include "puzzle/effects/CrateBreakEffectController.h"

#include <algorithm>

#include "engine/flow/Waits.h"
#include "puzzle/effects/PlaySound.h"

namespace Puzzle {

void CrateBreakEffectController::PlayCrateBreakEffect(Engine::Vector3 position) {
  PlaySound(audioClip);
  const auto free = std::find_if(breakEffects.begin(), breakEffects.end(),
                                 [](const auto& effect) { return !effect->ActiveSelf(); });
  // Being inactive is what marks an effect as free, so one still in use is never moved to another
  // crate.
  if (free == breakEffects.end()) {
    return;
  }
  (*free)->SetPosition(position + offset);
  (*free)->SetActive(true);
  StartRoutine(PutBackLater(*free));
}

Engine::Routine CrateBreakEffectController::PutBackLater(Engine::Ref<Engine::SceneObject> effect) {
  co_await Engine::Seconds(SecondsInUse);
  effect->SetActive(false);
}

}  // namespace Puzzle

/*
 * Adds up the seconds of an attempt while it plays, fed by the provider's OnUpdate from
 * ContinueTimer until StopTimer or Dispose.
 */
#include "metagame/time/GameplayTimer.h"

#include "metagame/config/GameFeatures.h"

namespace Metagame {

GameplayTimer::GameplayTimer(Engine::Ref<IDeltaTimeProvider> deltaTimeProvider)
    : _deltaTimeProvider(std::move(deltaTimeProvider)),
      _countDownTimeEnabled(GameFeatures::CountdownTimeEnabled()) {}

void GameplayTimer::ContinueTimer() {
  if (std::exchange(_isPlaying, true)) return;
  if (_deltaTimeProvider) _deltaTimeProvider->OnUpdate.AddOnce(this, &GameplayTimer::Tick);
}

void GameplayTimer::StopTimer() {
  _isPlaying = false;
  if (_deltaTimeProvider) _deltaTimeProvider->OnUpdate.Remove(this, &GameplayTimer::Tick);
}

void GameplayTimer::Dispose() {
  if (std::exchange(_isDisposed, true)) return;
  if (_deltaTimeProvider) _deltaTimeProvider->OnUpdate.Remove(this, &GameplayTimer::Tick);
}

void GameplayTimer::Tick(float seconds) {
  // An owner that ticks the timer directly may do so while it is stopped or disposed; those
  // seconds don't count.
  if (_isPlaying && !_isDisposed) _totalTimeElapsed += seconds;
}

}  // namespace Metagame

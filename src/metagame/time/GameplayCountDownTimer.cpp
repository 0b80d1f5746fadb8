/*
 * Runs a level's time down tick by tick and reports what is left. While playing, a tick lengthens
 * either the freeze or the elapsed time, not both. Once the initial and extra seconds are used up,
 * RunOut stops the timer and raises OnTimerRunOut; seconds added after that count from zero.
 */
#include "metagame/time/GameplayCountDownTimer.h"

#include <utility>

#include "presentation/audio/LwkAudioManager.h"

namespace Metagame {

using Presentation::LwkAudioManager;

GameplayCountDownTimer::GameplayCountDownTimer(Engine::Ref<IDeltaTimeProvider> deltaTimeProvider,
                                               TimeCalculator timeRemainingCalculator, Report updateTimer)
    : GameplayTimer(std::move(deltaTimeProvider)),
      _timeRemainingCalculator(std::move(timeRemainingCalculator)),
      _updateTimer(std::move(updateTimer)) {}

void GameplayCountDownTimer::Tick(float seconds) {
  if (IsPlaying() && _frozen) {
    _frozenCurrentDuration += seconds;
    // What goes over the limit isn't charged to the level: 9.9 + 0.3 seconds end the freeze, and
    // the 0.2 are dropped.
    if (_frozenCurrentDuration >= FrozenMaxDuration) SetFrozen(false);
  } else if (IsPlaying()) {
    _totalTimeElapsed += seconds;
    if (GetTimeRemaining() <= 0) RunOut();
  }
  UpdateTimer();
}

void GameplayCountDownTimer::RunOut() {
  StopTimer();
  // Brings the remaining time to exactly 0. With 60 initial and 15 extra seconds, the elapsed time
  // is set back to 60 and the 15 move to _usedUpExtraTime.
  _usedUpExtraTime += std::exchange(_extraTime, 0);
  _totalTimeElapsed = static_cast<float>(_initialDuration);
  OnTimerRunOut();
}

void GameplayCountDownTimer::ResetTimer(int seconds) {
  _initialDuration = seconds;
  _extraTime = _usedUpExtraTime = 0;
  _totalTimeElapsed = 0;
  // Comes last because it reports, and the report must show the new figures.
  SetFrozen(false);
}

void GameplayCountDownTimer::OnStartLevel(Engine::Callback<> onTimerRunOut) {
  OnTimerRunOut.AddOnce(std::move(onTimerRunOut));
}

void GameplayCountDownTimer::OnLevelVisuallyCompleted(bool won) {
  const auto audio = LwkAudioManager::Get();
  // A lost level may still be revived, so its loop is paused, not stopped.
  if (_frozen && audio) won ? audio->StopFreezeLoop() : audio->PauseUnPauseFreezeLoop(true);
}

void GameplayCountDownTimer::OnRevive() {
  if (const auto audio = LwkAudioManager::Get(); _frozen && audio) audio->PauseUnPauseFreezeLoop(false);
}

void GameplayCountDownTimer::OnLevelAbandoned() {
  if (const auto audio = LwkAudioManager::Get(); _frozen && audio) audio->StopFreezeLoop();
}

void GameplayCountDownTimer::AddSecondsToRemainingTime(int seconds) {
  // If this leaves nothing, the time runs out in the next unfrozen Tick while playing.
  _extraTime += seconds;
  UpdateTimer();
}

int GameplayCountDownTimer::AdjustLevelTime(std::optional<int> levelTime) const {
  return _timeRemainingCalculator(levelTime);
}

float GameplayCountDownTimer::GetTimeRemaining() const {
  return static_cast<float>(_initialDuration) - _totalTimeElapsed + static_cast<float>(_extraTime);
}

void GameplayCountDownTimer::SetFrozen(bool frozen) {
  _frozen = frozen;
  _frozenCurrentDuration = 0;
  UpdateTimer();
}

void GameplayCountDownTimer::UpdateTimer() const {
  _updateTimer(GetTimeRemaining(), _frozen, _frozenCurrentDuration, FrozenMaxDuration);
}

}  // namespace Metagame

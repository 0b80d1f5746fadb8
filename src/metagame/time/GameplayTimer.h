#pragma once

#include <optional>

#include "engine/objects/Ref.h"
#include "metagame/time/IDeltaTimeProvider.h"

namespace Metagame {

// The time of one attempt at a level, in seconds. This plain form only measures it.
class GameplayTimer : public Engine::Mortal {
 public:
  // Without a provider its owner ticks it.
  explicit GameplayTimer(Engine::Ref<IDeltaTimeProvider> deltaTimeProvider);

  float TotalTimeElapsed() const { return _totalTimeElapsed; }
  virtual float TotalTimePlayed() const { return _totalTimeElapsed; }  // over all revives
  bool IsPlaying() const { return _isPlaying; }
  bool CountDownTimeEnabled() const { return _countDownTimeEnabled; }

  void ContinueTimer();
  void StopTimer();

  virtual void Dispose();
  virtual void Tick(float seconds);
  virtual void ResetTimer(int /*seconds*/) { _totalTimeElapsed = 0; }
  virtual void OnStartLevel(Engine::Callback<> /*onTimerRunOut*/) {}
  virtual void OnLevelDisposed() {}
  virtual void OnLevelVisuallyCompleted(bool /*won*/) {}
  virtual void OnRevive() {}
  virtual void OnLevelAbandoned() {}
  virtual void AddSecondsToRemainingTime(int /*seconds*/) {}
  virtual void RemoveSecondsFromRemainingTime(int /*seconds*/) {}
  virtual bool CanUseFreezePowerUp() const { return _countDownTimeEnabled; }
  virtual void FreezePowerUp() {}
  virtual int AdjustLevelTime(std::optional<int> /*levelTime*/) const { return 0; }
  virtual float GetTimeRemaining() const { return 0; }

 protected:
  float _totalTimeElapsed = 0;

 private:
  Engine::Ref<IDeltaTimeProvider> _deltaTimeProvider;
  bool _countDownTimeEnabled;
  bool _isPlaying = false, _isDisposed = false;
};

}  // namespace Metagame

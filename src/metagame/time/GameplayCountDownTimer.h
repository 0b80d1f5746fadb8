/*
 * Declares a countdown that combines whole seconds, given at the start or added later, with the
 * fractional seconds that tick away. ResetTimer should set the length before the timer runs, since
 * a length of 0 without extra time runs out at the first tick.
 */
#pragma once

#include <functional>

#include "metagame/time/GameplayTimer.h"

namespace Metagame {

// The timer of a level that can run out, and be frozen for a while.
class GameplayCountDownTimer final : public GameplayTimer {
 public:
  using TimeCalculator = std::function<int(std::optional<int> levelTime)>;
  using Report =
      Engine::Callback<float /*remaining*/, bool /*frozen*/, float /*frozenFor*/, int /*frozenMax*/>;

  static constexpr int FrozenMaxDuration = 10;

  GameplayCountDownTimer(Engine::Ref<IDeltaTimeProvider> deltaTimeProvider,
                         TimeCalculator timeRemainingCalculator, Report updateTimer = {});

  Engine::CallbackList<> OnTimerRunOut;

  float TimeRemaining() const { return GetTimeRemaining(); }
  bool Frozen() const { return _frozen; }
  float FrozenCurrentDuration() const { return _frozenCurrentDuration; }

  void Tick(float seconds) override;  // reports also while the timer stands
  void ResetTimer(int seconds) override;
  void OnStartLevel(Engine::Callback<> onTimerRunOut) override;
  void OnLevelVisuallyCompleted(bool won) override;
  void OnRevive() override;
  void OnLevelAbandoned() override;
  void AddSecondsToRemainingTime(int seconds) override;
  void RemoveSecondsFromRemainingTime(int seconds) override { AddSecondsToRemainingTime(-seconds); }
  bool CanUseFreezePowerUp() const override { return !_frozen; }
  // Called again while frozen, this would start the ten seconds anew, so CanUseFreezePowerUp is to
  // be asked first.
  void FreezePowerUp() override { SetFrozen(true); }
  int AdjustLevelTime(std::optional<int> levelTime) const override;
  float GetTimeRemaining() const override;
  // After 60 initial and 15 extra seconds have run out, this gives 75. Time spent frozen isn't in
  // it.
  float TotalTimePlayed() const override { return _totalTimeElapsed + static_cast<float>(_usedUpExtraTime); }

 private:
  void SetFrozen(bool frozen);
  void RunOut();
  void UpdateTimer() const;

  TimeCalculator _timeRemainingCalculator;
  Report _updateTimer;
  // _extraTime drops below zero when more seconds are removed than were added.
  int _initialDuration = 0, _extraTime = 0;
  int _usedUpExtraTime = 0;  // whenever the time has run out
  float _frozenCurrentDuration = 0;
  bool _frozen = false;
};

}  // namespace Metagame

#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/base/Describe.h"
#include "engine/flow/Task.h"
#include "engine/objects/Ref.h"

namespace Ads {

enum class TimerState { Idle = 0, Paused = 1, Running = 2 };
BOOST_DESCRIBE_ENUM(TimerState, Idle, Paused, Running)

// A countdown in unscaled time that can be paused and started again, also by its own action.
class AdTimer final : public Engine::Mortal {
 public:
  AdTimer(float durationInSeconds, Engine::Callback<> timeoutCallback, std::string name)
      : _name(std::move(name)), _timeoutCallback(std::move(timeoutCallback)), _duration(durationInSeconds) {}

  const std::string& Name() const { return _name; }
  float DurationInSeconds() const { return _duration; }
  float RemainingTimeInSeconds() const { return _remaining; }  // -1 while idle
  float ElapsedTimeInSeconds() const { return _elapsed; }
  bool IsPaused() const { return _isPaused; }
  bool IsIdle() const { return _remaining < 0; }
  bool IsRunning() const { return !_isPaused && !IsIdle(); }
  TimerState State() const;
  std::string ToString() const;

  void Start();
  void Start(float duration);
  bool Stop();   // whether it was started since the last Stop
  bool Pause();  // whether it was running
  void Resume();
  void DestroyTimer();  // its action never runs again

 private:
  static Engine::Task<void> Count(Engine::Ref<AdTimer> timer, int run);
  bool Step();  // false: it has run out
  void Reset();

  std::string _name;
  Engine::Callback<> _timeoutCallback;
  float _duration, _remaining = -1, _elapsed = 0;
  double _startTime = 0;
  int _run = 0;  // a count that finds another number here has been stopped
  bool _isPaused = false, _wasStarted = false;
};

}  // namespace Ads

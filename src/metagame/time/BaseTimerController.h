#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/base/Callback.h"
#include "engine/objects/Component.h"
#include "metagame/time/TimerRequestData.h"

namespace Metagame {

// A countdown by the device's clock that is saved, and so goes on while the game is closed. Setting that
// clock changes nothing for a running timer, and never gives one more than its whole length.
class BaseTimerController : public Engine::Component {
 public:
  using TimeSpan = Engine::TimeSpan;

  // On an object of its own that survives scene loads.
  static BaseTimerController& MakeKeptAlive(std::string name, std::string timerDataKey);

  std::string timerDataKey = "base-timer";

  // Periods ended while the game was closed: how many, and the ticks that the present one has run. The timer
  // stands; the listener decides what follows.
  Engine::CallbackList<int, std::int64_t> onLoad;
  Engine::CallbackList<TimeSpan> onTimeRemainingUpdate;
  // How many periods have passed, and the ticks until the next would end. The timer stands.
  Engine::CallbackList<int, std::int64_t> onTimerComplete;

  TimeSpan TimeRemaining() const { return _timeRemaining; }  // as of the last update
  bool IsRunning() const { return _isRunning; }
  static Engine::DateTime DeviceLocalTime() { return Engine::DateTime::Now(); }

  // The period began `paddingFromCurrentTime` ago. One without length is no timer.
  void StartTimer(TimeSpan duration, TimeSpan paddingFromCurrentTime = {}, int updateInterval = 1,
                  bool elapseOffline = true, bool continueOnLoad = true, bool restartOnLoad = false);
  void ContinueTimer();
  void IncreaseCurrentTimer(TimeSpan time);
  void StopTimer();  // and forgets the period
  void Reset();      // stops, and keeps it

  void Save();
  void ClearSave();
  bool Load();  // whether a period was stored

  int CalculateTimesPassedFrom(const TimerRequestData& request) const;
  TimeSpan RemainingMinutesForNewTimer() const;
  // Skips that many periods; gives what is left of the one that has begun.
  TimeSpan SetTimerStateInCaseItTriggeredWhileOfflineAndGetRemaining(int timesPassed);

  void Update() override;

 protected:
  virtual void OnTimeRemainingUpdate();
  virtual void OnTimerComplete();
  virtual void OnLoad(int timesPassed, std::int64_t ticks) { onLoad(timesPassed, ticks); }

 private:
  void Begin(Engine::DateTime start);  // in UTC, as the timer thinks
  void FollowClockThatWasSet();
  void BringBackStart();
  void MeasureTimeRemaining();

  std::optional<TimerRequestData> _request;
  TimeSpan _timeRemaining;
  double _nextUpdate = 0;       // in steady seconds
  Engine::DateTime _clockSeen;  // at `_seenAfter`, in the seconds that the app clock has lived
  double _seenAfter = 0;
  bool _isRunning = false;
};

}  // namespace Metagame

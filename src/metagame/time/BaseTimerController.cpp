/*
 * Counts down a period from its stored start: what remains is the duration less the time from that
 * start to the device's present moment. Begin sets the start, as local ticks with their offset
 * from UTC, and saves it. Update measures at the chosen interval, reports, and completes the
 * period when nothing is left. Each measurement first shifts the start along with a clock that was
 * set. Load works out how many periods have ended meanwhile, and either goes on or hands the count
 * to OnLoad.
 */
#include "metagame/time/BaseTimerController.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/objects/ObjectTemplate.h"
#include "framework/Debug.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/time/AppTime.h"

namespace Metagame {
namespace {

using Engine::DateTime;

DateTime StartOf(const TimerRequestData& request) {
  // Without an offset the ticks are read by the device's present time zone. With one, 10:00 at an
  // hour ahead is 09:00 UTC wherever the device is.
  if (!request.requestedOffset) return DateTime(request.requestedDate).ToUniversalTime();
  return DateTime(std::max<std::int64_t>(0, request.requestedDate - *request.requestedOffset));
}

Engine::TimeSpan ElapsedOf(const TimerRequestData& request) {
  return AppTime::Get().CurrentDeviceMoment() - StartOf(request);
}

bool FitsTheCalendar(const TimerRequestData& request) {
  // A day is left free at the end because StartOf subtracts the offset, and a negative one moves
  // the start later.
  const std::int64_t last = DateTime::MaxValue().Ticks() - Engine::TimeSpan::TicksPerDay;
  return request.requestedDate >= 0 && request.requestedDate <= last && request.requestedDuration <= last &&
         std::abs(request.requestedOffset.value_or(0)) < Engine::TimeSpan::TicksPerDay;
}

}  // namespace

BaseTimerController& BaseTimerController::MakeKeptAlive(std::string name, std::string timerDataKey) {
  auto& timer = Engine::MakeKept<BaseTimerController>(std::move(name));
  timer.timerDataKey = std::move(timerDataKey);
  return timer;
}

void BaseTimerController::StartTimer(TimeSpan duration, TimeSpan paddingFromCurrentTime, int updateInterval,
                                     bool elapseOffline, bool continueOnLoad, bool restartOnLoad) {
  if (duration <= TimeSpan::Zero()) {
    StopTimer();
    return;
  }
  _request = {duration.Ticks(), 0, updateInterval, elapseOffline, continueOnLoad, restartOnLoad, {}};
  Begin(AppTime::Get().CurrentDeviceMoment() - paddingFromCurrentTime);
  ContinueTimer();
}

void BaseTimerController::Begin(DateTime start) {
  const DateTime local = start.ToLocalTime();
  _request->requestedDate = local.Ticks();
  _request->requestedOffset = (local - start).Ticks();
  Save();
}

void BaseTimerController::ContinueTimer() {
  if (!_request) return;
  _isRunning = true;
  // Both marks must be fresh before anything is measured: on a first run, empty ones would look
  // like a huge jump of the clock and carry the start away with it.
  _clockSeen = DateTime::UtcNow();
  _seenAfter = AppTime::Get().SecondsLived();
  MeasureTimeRemaining();
  _nextUpdate = 0;
  Update();
}

void BaseTimerController::FollowClockThatWasSet() {
  // UtcNow leaves out a tester's offset, so such moves still use up the timer and aren't taken for
  // a clock that was set. If the clock gains 1 h 10 s while 10 s are lived, the start moves on by
  // 1 h and the elapsed time grows by 10 s.
  const DateTime clock = DateTime::UtcNow();
  const double seconds = AppTime::Get().SecondsLived();
  const TimeSpan moved = clock - _clockSeen - TimeSpan::FromSeconds(seconds - _seenAfter);
  if (moved.Abs() > TimeSpan::FromSeconds(1)) {
    _request->startAhead.reset();
    Begin(StartOf(*_request) + moved);
  }
  _clockSeen = clock;
  _seenAfter = seconds;
}

void BaseTimerController::MeasureTimeRemaining() {
  FollowClockThatWasSet();
  // A 30 minute period whose start lies 2 hours ahead remembers that start and runs anew from now;
  // one that lies 5 minutes ahead runs anew without remembering it.
  if (const TimeSpan ahead = -ElapsedOf(*_request); ahead > TimeSpan::Zero()) {
    // An empty battery shows an old date, maybe at several starts: the latest is the right clock's. What is
    // ahead by less than the period was begun under a clock that has been put right.
    if (ahead >= _request->RequestedDuration())
      _request->startAhead = std::max(_request->startAhead.value_or(0), StartOf(*_request).Ticks());
    Begin(AppTime::Get().CurrentDeviceMoment());
  }
  _timeRemaining = std::max(TimeSpan::Zero(), _request->RequestedDuration() - ElapsedOf(*_request));
}

void BaseTimerController::IncreaseCurrentTimer(TimeSpan time) {
  if (!_isRunning || !_request) return;
  MeasureTimeRemaining();  // the game may have slept since the last update
  _timeRemaining += time;
  // Has to be read before Begin moves the start. With 10 of 30 minutes gone and 5 added, the
  // period becomes 25 minutes from now, and the remembered start moves on by 10.
  if (_request->startAhead) *_request->startAhead += ElapsedOf(*_request).Ticks();
  _request->requestedDuration = _timeRemaining.Ticks();
  Begin(AppTime::Get().CurrentDeviceMoment());
}

void BaseTimerController::StopTimer() {
  _request.reset();
  _isRunning = false;
  ClearSave();
}

void BaseTimerController::Reset() {
  _isRunning = false;
  Save();
}

void BaseTimerController::Save() {
  if (_request) SavedRecords::Write(timerDataKey, *_request);
}

void BaseTimerController::ClearSave() {
  SavedRecords::Delete(timerDataKey);
}

bool BaseTimerController::Load() {
  if (!Engine::Preferences::Has(timerDataKey)) {
    Quillon::Debug::Log("Timer " + Name() + " has no key saved on load.");
    return false;
  }
  const auto saved = SavedRecords::Read<TimerRequestData>(timerDataKey);
  if (!saved || saved->requestedDuration <= 0) return false;
  if (!FitsTheCalendar(*saved)) {
    SavedRecords::SetAside(timerDataKey, std::make_exception_ptr(Engine::OutOfRangeError("requestedDate")));
    return false;
  }

  _request = saved;
  if (!saved->requestedOffset) Begin(StartOf(*saved));
  BringBackStart();
  if (!saved->elapseOffline || !saved->continueOnLoad || _isRunning) return true;
  // A start in the future gives zero or less, which ContinueTimer then sorts out. When 70 minutes
  // have gone by in a 30 minute period, two have passed, 20 minutes are left, and OnLoad gets 10
  // minutes in ticks.
  if (const int timesPassed = CalculateTimesPassedFrom(*_request); timesPassed < 1) {
    ContinueTimer();
  } else {
    const TimeSpan left = SetTimerStateInCaseItTriggeredWhileOfflineAndGetRemaining(timesPassed);
    OnLoad(timesPassed, saved->requestedDuration - left.Ticks());
  }
  return true;
}

// An empty battery shows an old date. Once the clock is right again, the period is where it would have been.
void BaseTimerController::BringBackStart() {
  const std::int64_t start = _request->startAhead.value_or(0);
  // A start still ahead of the clock stays remembered for a later Load.
  if (start <= 0 || start > AppTime::Get().CurrentDeviceMoment().Ticks()) return;
  _request->startAhead.reset();
  Begin(DateTime(start, Engine::DateTimeKind::Utc));
}

int BaseTimerController::CalculateTimesPassedFrom(const TimerRequestData& request) const {
  if (request.requestedDuration <= 0) return 0;
  const std::int64_t times = ElapsedOf(request).Ticks() / request.requestedDuration;
  return static_cast<int>(std::clamp<std::int64_t>(times, INT32_MIN, INT32_MAX));
}

Engine::TimeSpan BaseTimerController::RemainingMinutesForNewTimer() const {
  if (!_request || _request->requestedDuration <= 0) return {};
  return TimeSpan(_request->requestedDuration - ElapsedOf(*_request).Ticks() % _request->requestedDuration);
}

Engine::TimeSpan BaseTimerController::SetTimerStateInCaseItTriggeredWhileOfflineAndGetRemaining(
    int timesPassed) {
  const TimeSpan left = RemainingMinutesForNewTimer();
  if (_request) {
    _request->requestedDate += timesPassed * _request->requestedDuration;
    _request->startAhead.reset();
  }
  return left;
}

void BaseTimerController::Update() {
  if (!_isRunning || !_request || _request->updateInterval == 0) return;
  const double now = Engine::Clock::Current().SteadySeconds();
  if (now < _nextUpdate) return;
  // Counted from now, so a long frame is followed by one report and not by several to catch up.
  _nextUpdate = now + _request->updateInterval;
  OnTimeRemainingUpdate();
}

void BaseTimerController::OnTimeRemainingUpdate() {
  MeasureTimeRemaining();
  onTimeRemainingUpdate.RaiseGuarded(
      [](std::exception_ptr error) { Quillon::Debug::LogException(error, "BaseTimerController"); },
      _timeRemaining);
  // A listener may have stopped or lengthened it.
  if (_request && _timeRemaining <= TimeSpan::Zero()) OnTimerComplete();
}

void BaseTimerController::OnTimerComplete() {
  // Both figures need _request, which StopTimer clears. The timer is stopped before the listeners
  // are told, so that a period started by one of them isn't wiped.
  const int timesPassed = CalculateTimesPassedFrom(*_request);
  const TimeSpan left = RemainingMinutesForNewTimer();
  StopTimer();
  onTimerComplete(timesPassed, left.Ticks());
}

}  // namespace Metagame

#include "metagame/time/BaseTimerController.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/objects/ObjectTemplate.h"
#include "framework/Debug.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/time/AppTime.h"

namespace Metagame {
namespace {

Engine::TimeSpan ElapsedOf(const TimerRequestData& request) {
  return AppTime::Get().CurrentDeviceTime() - request.RequestedDate();
}

bool FitsTheCalendar(const TimerRequestData& request) {
  const std::int64_t last = Engine::DateTime::MaxValue().Ticks();
  return request.requestedDate >= 0 && request.requestedDate <= last && request.requestedDuration <= last;
}

}  // namespace

BaseTimerController& BaseTimerController::MakeKeptAlive(std::string name, std::string timerDataKey) {
  Engine::SceneObject& object = Engine::SceneObject::Make(std::move(name));
  Engine::KeepAcrossScenes(object);
  auto& timer = object.Add<BaseTimerController>();
  timer.timerDataKey = std::move(timerDataKey);
  return timer;
}

void BaseTimerController::StartTimer(TimeSpan duration, TimeSpan paddingFromCurrentTime, int updateInterval,
                                     bool elapseOffline, bool continueOnLoad, bool restartOnLoad) {
  if (duration <= TimeSpan::Zero()) {
    StopTimer();
    return;
  }
  const Engine::DateTime start = AppTime::Get().CurrentDeviceTime() - paddingFromCurrentTime;
  _request = {duration.Ticks(), start.Ticks(), updateInterval, elapseOffline, continueOnLoad, restartOnLoad};
  Save();
  ContinueTimer();
}

void BaseTimerController::ContinueTimer() {
  if (!_request) return;
  _isRunning = true;
  _timeRemaining = _request->RequestedDuration() - ElapsedOf(*_request);
  _nextUpdate = 0;
  Update();
}

void BaseTimerController::IncreaseCurrentTimer(TimeSpan time) {
  if (!_isRunning || !_request) return;
  // Not from the last update: the game may have slept since.
  const TimeSpan left = std::max(TimeSpan::Zero(), _request->RequestedDuration() - ElapsedOf(*_request));
  _timeRemaining = left + time;
  _request->requestedDate = AppTime::Get().CurrentDeviceTime().Ticks();
  _request->requestedDuration = _timeRemaining.Ticks();
  Save();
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
  if (!saved->elapseOffline || !saved->continueOnLoad || _isRunning) return true;
  if (const int timesPassed = CalculateTimesPassedFrom(*saved); timesPassed < 1) {
    ContinueTimer();
  } else {
    const TimeSpan left = SetTimerStateInCaseItTriggeredWhileOfflineAndGetRemaining(timesPassed);
    OnLoad(timesPassed, saved->requestedDuration - left.Ticks());
  }
  return true;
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
  if (_request) _request->requestedDate += timesPassed * _request->requestedDuration;
  return left;
}

void BaseTimerController::Update() {
  if (!_isRunning || !_request || _request->updateInterval == 0) return;
  const double now = Engine::Clock::Current().SteadySeconds();
  if (now < _nextUpdate) return;
  _nextUpdate = now + _request->updateInterval;
  OnTimeRemainingUpdate();
}

void BaseTimerController::OnTimeRemainingUpdate() {
  _timeRemaining = _request->RequestedDuration() - ElapsedOf(*_request);
  onTimeRemainingUpdate(_timeRemaining);
  // A listener may have stopped or lengthened it.
  if (_request && _timeRemaining <= TimeSpan::Zero()) OnTimerComplete();
}

void BaseTimerController::OnTimerComplete() {
  const int timesPassed = CalculateTimesPassedFrom(*_request);
  const TimeSpan left = RemainingMinutesForNewTimer();
  StopTimer();
  onTimerComplete(timesPassed, left.Ticks());
}

}  // namespace Metagame

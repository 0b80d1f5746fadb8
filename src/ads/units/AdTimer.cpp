/*
 * Counts time in a detached coroutine that looks at the clock once a frame and runs the action at
 * the end. Start stops any earlier count and launches Count with the current run number. Stop and
 * DestroyTimer raise that number, which is how a waiting Count learns that it must end.
 */
#include "ads/units/AdTimer.h"

#include <algorithm>
#include <utility>

#include "core/utilities/ColorUtilities.h"
#include "engine/base/EnumName.h"
#include "engine/base/Time.h"
#include "engine/flow/Waits.h"
#include "engine/values/Format.h"

namespace Ads {

TimerState AdTimer::State() const {
  if (IsIdle()) return TimerState::Idle;
  return _isPaused ? TimerState::Paused : TimerState::Running;
}

std::string AdTimer::ToString() const {
  using QuillonCore::Utilities::ColorUtilities;
  std::string text = Engine::Text::Format("{0}({1}s) is {2}", _name, _duration, Engine::EnumName(State()));
  if (IsIdle()) return ColorUtilities::ToWhite(text);
  text += Engine::Text::Format(": {0:0}s", _remaining);
  return _isPaused ? ColorUtilities::ToYellow(text) : ColorUtilities::ToGreen(text);
}

void AdTimer::Start() {
  Stop();
  _wasStarted = true;
  _startTime = Engine::Time::UnscaledNow();
  Count(*this, _run).Detach();
}

void AdTimer::Start(float duration) {
  _duration = duration;
  Start();
}

bool AdTimer::Stop() {
  ++_run;
  Reset();
  return std::exchange(_wasStarted, false);
}

bool AdTimer::Pause() {
  if (!IsRunning()) return false;
  _isPaused = true;
  return true;
}

void AdTimer::Resume() {
  // Moves the start so that the pause does not count: paused after 4 of 10 seconds and resumed at
  // clock time 100, the start becomes 96 and 6 seconds remain.
  if (std::exchange(_isPaused, false)) _startTime = Engine::Time::UnscaledNow() - _elapsed;
}

void AdTimer::DestroyTimer() {
  ++_run;
  _timeoutCallback = nullptr;
}

Engine::Task<void> AdTimer::Count(Engine::Ref<AdTimer> timer, int run) {
  while (timer->Step()) {
    co_await Engine::NextFrame();
    // The timer may be gone after the wait, so the reference is tested before its run number is
    // read.
    if (!timer || timer->_run != run) co_return;
  }
  // Comes before the action, which may call Start: a later Reset would wipe the new count.
  timer->Reset();
  timer->_timeoutCallback();
}

bool AdTimer::Step() {
  if (_isPaused) return true;
  // Tests the time measured a frame earlier. With a duration of 10, a step that measures 10.02
  // sets the remaining time to 0 and still returns true; the next one returns false.
  if (_elapsed >= _duration) return false;
  _elapsed = static_cast<float>(Engine::Time::UnscaledNow() - _startTime);
  _remaining = std::max(0.f, _duration - _elapsed);  // not idle before its action has run
  return true;
}

void AdTimer::Reset() {
  _isPaused = false;
  _remaining = -1;
  _elapsed = 0;
}

}  // namespace Ads

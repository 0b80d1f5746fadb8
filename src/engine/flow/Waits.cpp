/*
 * Decides when a timed or conditional wait is over and brings its outcome into the coroutine: the
 * scheduler's list asks Ready, and await_resume then throws or returns.
 */
#include "engine/flow/Waits.h"

#include "engine/base/Time.h"
#include "engine/flow/Scheduler.h"

namespace Engine {

bool WaitBase::Ready() {
  if (_token.IsCancelled()) {
    // Counts as ready so that await_resume can throw the cancellation.
    return true;
  }
  try {
    return IsOver();
  } catch (...) {
    // Kept for await_resume, so the error surfaces in the waiting coroutine and not in the list's
    // turn.
    _error = std::current_exception();
    return true;
  }
}

void WaitBase::Suspend(std::coroutine_handle<> handle, RoutineState* routine) {
  WaitIn(Scheduler::Current().Waiting(_phase), handle, routine);
}

void WaitBase::await_resume() const {
  if (_error) {
    std::rethrow_exception(_error);
  }
  _token.ThrowIfCancelled();
}

Seconds::Seconds(double seconds, CancellationToken token)
    : WaitBase(WaitPhase::Update, std::move(token)), _until(Time::Now() + seconds) {}

// A hair's breadth of rounding must not cost a frame.
bool Seconds::IsOver() {
  return Time::Now() >= _until - 1e-6;
}

RealSeconds::RealSeconds(double seconds, CancellationToken token)
    : WaitBase(WaitPhase::Update, std::move(token)), _until(Time::UnscaledNow() + seconds) {}

bool RealSeconds::IsOver() {
  return Time::UnscaledNow() >= _until - 1e-6;
}

}  // namespace Engine

/*
 * Runs one waiting routine at a time: a start stops the earlier wait, and a time of zero or less
 * calls the listener at once, without a routine.
 */
#include "core/corelib/TimeOut.h"

#include "engine/base/Time.h"
#include "engine/flow/Waits.h"

namespace Corvanto::Core {

void TimeOut::StartTimeOut() {
  StopTimeOut();
  if (_timeoutSeconds <= 0) {
    if (!_component) {
      throw Engine::NullReferenceError();
    }
    if (_listener) {
      _listener->OnTimeOut(_id);
    }
    return;
  }
  _timeoutCoroutine = _component->StartRoutine(Wait(_timeoutSeconds));
}

void TimeOut::StopTimeOut() {
  if (_timeoutCoroutine) {
    _timeoutCoroutine.Stop();
  }
}

Engine::Routine TimeOut::Wait(float seconds) {
  const double end = Engine::Time::Now() + seconds;
  while (Engine::Time::Now() < end) {
    co_await Engine::EndOfFrame();
  }
  // The listener may start or destroy this object.
  const auto listener = _listener;
  const std::string id = _id;
  // Cleared first, so that a restart or the destructor inside OnTimeOut doesn't stop the routine
  // that is making the call.
  _timeoutCoroutine = {};
  if (listener) {
    listener->OnTimeOut(id);
  }
}

}  // namespace Corvanto::Core

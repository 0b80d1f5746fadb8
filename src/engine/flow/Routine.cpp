/*
 * Runs a started routine and ends it once none of its own code is on the stack. Every entry raises
 * `_depth`, and Leave lowers it and calls Finish if the routine is done or was stopped meanwhile.
 */
#include "engine/flow/Routine.h"

#include "engine/base/Log.h"
#include "engine/flow/RoutineState.h"

namespace Engine {

void RoutineState::Start() {
  if (_routine) {
    Resume(_routine._handle);
  } else {
    Finish();
  }
}

void RoutineState::Resume(std::coroutine_handle<> innermost) {
  ++_depth;
  innermost.resume();
  Leave();
}

bool RoutineState::ResumeIfReady(Waiter& waiter, std::coroutine_handle<> innermost) {
  // The condition counts as the routine's own code, so a Stop from within it waits for Leave.
  ++_depth;
  const bool ready = waiter.Ready();
  if (!Leave()) {
    return true;
  }
  if (ready) {
    Resume(innermost);
  }
  return ready;
}

bool RoutineState::Leave() {
  const bool over = --_depth == 0 && (_stopped || _routine._handle.done());
  if (over) {
    Finish();
  }
  return !over;
}

void RoutineState::Stop() {
  if (_ended) {
    return;
  }
  _stopped = true;
  if (_depth == 0) {
    Finish();
  } else {
    _untilItLeaves = shared_from_this();
  }
}

void RoutineState::Finish() {
  // Keeps this object until the function returns, as clearing the members may release its last
  // owner. `_ended` is set before the coroutine is destroyed, so a Stop from its destructors does
  // nothing.
  const auto alive = shared_from_this();
  _untilItLeaves = nullptr;
  _ended = true;
  if (_routine && _routine._handle.done() && _routine._handle.promise().error) {
    Log::Exception(_routine._handle.promise().error, _owner);
  }
  _routine = Routine();
}

bool RoutineHandle::IsRunning() const {
  return _state && !_state->Ended();
}

void RoutineHandle::Stop() const {
  if (_state) {
    _state->Stop();
  }
}

}  // namespace Engine

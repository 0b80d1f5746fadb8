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
  auto alive = shared_from_this();
  ++_depth;
  innermost.resume();
  --_depth;
  if (_depth == 0 && !_ended && (_stopped || _routine._handle.done())) {
    Finish();
  }
}

void RoutineState::Stop() {
  _stopped = true;
  if (_depth == 0 && !_ended) {
    auto alive = shared_from_this();
    Finish();
  }
}

void RoutineState::Finish() {
  _ended = true;
  if (_routine && _routine._handle.done() && _routine._handle.promise().error) {
    Log::Exception(_routine._handle.promise().error, _owner);
  }
  _routine = Routine();
  _enders.ResumeAll();
}

bool RoutineHandle::IsRunning() const {
  return _state && !_state->Ended();
}

void RoutineHandle::Stop() const {
  if (_state) {
    _state->Stop();
  }
}

bool RoutineHandle::End::await_ready() const {
  return !state || state->Ended();
}

void RoutineHandle::End::Suspend(std::coroutine_handle<> handle, RoutineState* routine) {
  WaitIn(state->Enders(), handle, routine);
}

}  // namespace Engine

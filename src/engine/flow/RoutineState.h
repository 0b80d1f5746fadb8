#pragma once

#include <memory>
#include <string>

#include "engine/flow/Routine.h"

namespace Engine {

// A started routine with all that it awaits. The component that started it holds it until it ends.
struct RoutineState : std::enable_shared_from_this<RoutineState> {
  RoutineState(Routine routine, std::string owner) : _routine(std::move(routine)), _owner(std::move(owner)) {
    if (_routine) {
      _routine._handle.promise().routine = this;
    }
  }

  void Start();
  void Resume(std::coroutine_handle<> innermost);
  // False: it still waits. The condition may end this very routine.
  bool ResumeIfReady(Waiter& waiter, std::coroutine_handle<> innermost);
  void Stop();
  bool Ended() const { return _ended; }

 private:
  bool Leave();  // false when that ended it; it may be gone then
  void Finish();

  Routine _routine;
  std::string _owner;
  int _depth = 0;  // of its own code that is running
  bool _stopped = false, _ended = false;
  std::shared_ptr<RoutineState> _untilItLeaves;  // itself, when it was stopped by its own code
};

}  // namespace Engine

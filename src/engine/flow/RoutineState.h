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
  void Stop();
  bool Ended() const { return _ended; }
  WaitList& Enders() { return _enders; }

 private:
  void Finish();

  Routine _routine;
  std::string _owner;
  int _depth = 0;
  bool _stopped = false, _ended = false;
  WaitList _enders;
};

}  // namespace Engine

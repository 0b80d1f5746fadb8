#pragma once

#include <functional>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/flow/Waits.h"

namespace Engine {

// Everything that waits for a moment of the frame. Driven by the frame loop.
class Scheduler {
 public:
  Scheduler();
  ~Scheduler();
  static Scheduler& Current();

  WaitList& Waiting(WaitPhase phase) { return _waiting[static_cast<int>(phase)]; }
  void Resume(WaitPhase phase) { Waiting(phase).ResumeReady(); }

  bool OnMainThread() const { return std::this_thread::get_id() == _mainThread; }
  void Post(std::function<void()> action);
  // The posted actions, then coroutines whose wait ended on another thread.
  void RunPosted();
  WaitList& Returning() { return _returning; }

  // At the end of the run: no worker and no coroutine is left.
  void DropEverything();

  // --- workers ---
  void RunOnWorker(std::function<void()> work);

 private:
  struct Pool;
  const std::thread::id _mainThread = std::this_thread::get_id();
  WaitList _waiting[3];
  WaitList _returning;
  std::mutex _mutex;
  std::vector<std::function<void()>> _posted;
  std::unique_ptr<Pool> _pool;
  bool _ending = false;  // no new work
};

}  // namespace Engine

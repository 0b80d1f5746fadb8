#pragma once

#include <atomic>
#include <coroutine>
#include <mutex>

#include "engine/base/Life.h"

namespace Engine {

class WaitList;

// What stops a whole chain of nested routines at once. Tasks have none.
struct RoutineState;

// One suspended coroutine. It lives in the coroutine's own frame and leaves its list when the frame goes.
class Waiter {
 public:
  Waiter() = default;
  Waiter(const Waiter&) = delete;
  Waiter& operator=(const Waiter&) = delete;
  virtual ~Waiter();

  // Asked once a turn of its list.
  virtual bool Ready() { return true; }

  void WaitIn(WaitList& list, std::coroutine_handle<> handle, RoutineState* routine);
  void Leave();

  // Off: what this thread's tasks begin to await goes on wherever the awaited work ends.
  static inline constinit thread_local bool returnToMainThread = true;

 private:
  friend class WaitList;
  std::coroutine_handle<> _handle;
  RoutineState* _routine = nullptr;
  std::atomic<WaitList*> _list{nullptr};
  Waiter* _previous = nullptr;
  Waiter* _next = nullptr;
  bool _returnsToMainThread = true;
};

// Suspended coroutines in the order of their waiting. Safe against coroutines that end or begin while it
// works.
class WaitList {
 public:
  WaitList() = default;
  WaitList(const WaitList&) = delete;
  WaitList& operator=(const WaitList&) = delete;
  ~WaitList();

  // Resumes everyone who is ready and waited before the call began.
  void ResumeReady();
  // Resumes everyone. Those that began to wait on the main thread go on there.
  void ResumeAll();
  int Count() const;
  // Everyone goes on in the next frame, on the main thread.
  void ReturnLater();

 private:
  friend class Waiter;
  void Append(Waiter& waiter);
  void Remove(Waiter& waiter);
  Waiter* TakeFirst();
  void TakeAllFrom(WaitList& other);
  void TakeFrom(WaitList& other, bool returningToMainThread);
  // Without locking.
  void Link(Waiter& waiter);
  void Unlink(Waiter& waiter);
  static void Go(Waiter& waiter);
  static bool GoIfReady(Waiter& waiter);  // false: it still waits

  mutable std::mutex _mutex;
  Waiter* _first = nullptr;
  Waiter* _last = nullptr;
};

}  // namespace Engine

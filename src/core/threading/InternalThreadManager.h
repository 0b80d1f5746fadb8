#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <thread>

#include "core/threading/MainThreadQueue.h"
#include "core/threading/ThreadManagerMonoBehaviour.h"
#include "engine/flow/Cancellation.h"
#include "engine/flow/Task.h"
#include "engine/objects/Ref.h"

namespace QuillonCore {

// A routine that was handed to the main thread: to stop it again, also before it has started.
struct HandedRoutine {
  Engine::Routine routine;  // until it starts
  Engine::RoutineHandle running;
};

// Moves work between threads: callbacks and routines to the main thread, five a frame, and work to the pool.
class InternalThreadManager {
 public:
  static constexpr int MaximumNumberOfTasksPerFrame = 5;
  using CancellationSource = Engine::CancellationSource;
  using CancellationToken = Engine::CancellationToken;
  using ErrorLogger = std::function<void(std::exception_ptr)>;

  // --- by the start-up steps ---
  void SetMainThreadId(std::thread::id id) { _mainThreadId = id; }
  void Initialize(ThreadManagerMonoBehaviour& engineUpdatable,
                  std::function<CancellationToken()> appExitToken, ErrorLogger errorLogger,
                  bool queueMainThreadCalls);

  // While this is off, what the main thread hands over runs at once.
  bool QueueMainThreadCalls() const { return _queueMainThreadCalls; }
  void SetQueueMainThreadCalls(bool queue) { _queueMainThreadCalls = queue; }
  int MaximumTasksPerFrame() const { return MaximumNumberOfTasksPerFrame; }

  // From any thread. Failures are logged. Before the main thread is known: InvalidOperationError.
  void RunOnMainThread(Engine::Callback<> action);
  void RunOnMainThread(Engine::CallbackList<> actions);  // one entry; its subscribers are guarded one by one
  std::shared_ptr<HandedRoutine> RunOnMainThread(Engine::Routine routine);
  void StopRunningOnMainThread(std::shared_ptr<HandedRoutine> routine);

  // On the worker pool. The source is cancelled with `token` and when the application ends; work that was
  // cancelled before it began never runs. A failure is logged and the task ends well, with the default value.
  Engine::Task<void> RunOnParallelThread(std::function<void(CancellationSource)> work,
                                         CancellationToken token = {});
  Engine::Task<void> RunOnParallelThread(std::function<Engine::Task<void>(CancellationSource)> work,
                                         CancellationToken token = {});
  template <class T>
  Engine::Task<T> RunOnParallelThread(std::function<Engine::Task<T>(CancellationSource)> work,
                                      CancellationToken token = {}) {
    Engine::TaskSource<T> result;
    StartWork(token, result, [this, work = std::move(work), result](CancellationSource source) {
      Engine::Task<T> task = work(source);
      task.OnEnd([this, task, result] { EndWork(result, [&] { result.Succeed(task.Result()); }); });
    });
    return result.Get();
  }

 private:
  bool RunsAtOnce() const;
  CancellationSource LinkedSource(const CancellationToken& token) const;
  void StartOnPool(std::function<void()> work);

  // Runs `work` on the pool with a linked source; whatever it throws is logged.
  template <class T, class Work>
  void StartWork(const CancellationToken& token, Engine::TaskSource<T> result, Work work) {
    CancellationSource source = LinkedSource(token);
    StartOnPool([this, source, result, work = std::move(work)] {
      if (source.IsCancelled()) {
        result.Cancel();
      } else {
        EndWork(result, [&] { work(source); });
      }
    });
  }

  // A failure of `finish` is logged and ends the task with the default value; one of the logger fails the
  // task.
  template <class T, class Finish>
  void EndWork(const Engine::TaskSource<T>& result, Finish finish) {
    try {
      finish();
    } catch (...) {
      try {
        if (_errorLogger) {
          _errorLogger(std::current_exception());
        }
        if constexpr (std::is_void_v<T>) {
          result.Succeed();
        } else {
          result.Succeed(T());
        }
      } catch (...) {
        result.Fail(std::current_exception());
      }
    }
  }

  std::optional<std::thread::id> _mainThreadId;
  MainThreadQueue _executionQueue;
  Engine::Ref<ThreadManagerMonoBehaviour> _engineUpdatable;
  std::function<CancellationToken()> _appExitToken;
  ErrorLogger _errorLogger;
  bool _queueMainThreadCalls = false;
};

}  // namespace QuillonCore

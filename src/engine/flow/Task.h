#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/flow/Cancellation.h"
#include "engine/flow/Routine.h"
#include "engine/flow/Waiter.h"

namespace Engine {

enum class TaskStatus { Running, Succeeded, Failed, Cancelled };

// What a task's holders share. Its result may come from any thread.
class TaskState {
 public:
  TaskState() = default;
  ~TaskState();  // a failure that nobody looked at is logged
  TaskStatus Status() const { return _status.load(std::memory_order_acquire); }
  std::exception_ptr Error() const;
  void ThrowIfFailed() const;
  // False when it had ended before.
  bool End(TaskStatus status, std::exception_ptr error = nullptr);
  bool Fail(std::exception_ptr error);  // a CancelledError counts as cancellation
  void Wait(Waiter& waiter, std::coroutine_handle<> handle, RoutineState* routine);
  void OnEnd(Callback<> callback);  // at once when it has ended

 protected:
  bool Claim();  // the first to end it
  void Publish(TaskStatus status);

 private:
  std::atomic<TaskStatus> _status{TaskStatus::Running};
  std::atomic<bool> _claimed{false};
  mutable std::atomic<bool> _errorSeen{false};
  std::exception_ptr _error;
  WaitList _waiters;
  CallbackList<> _onEnd;
};

template <class T>
class TaskValue : public TaskState {
 public:
  bool Succeed(T value) {
    if (!Claim()) {
      return false;
    }
    _value = std::move(value);
    Publish(TaskStatus::Succeeded);
    return true;
  }
  const T& Value() const { return *_value; }

 private:
  std::optional<T> _value;
};

template <>
class TaskValue<void> : public TaskState {
 public:
  bool Succeed() { return End(TaskStatus::Succeeded); }
};

// The frames of running tasks, so that none outlives the run.
struct TaskFrame {
  TaskFrame();
  ~TaskFrame();
  std::coroutine_handle<> frame;
};

template <class T>
struct TaskPromise;

// Work that ends in a value, a failure or a cancellation and belongs to nobody:
//   Task<int> Shop::Load() { co_await RealSeconds(1); co_return 5; }
// It runs at once up to its first real wait. Awaiting a finished task goes on in the same frame.
template <class T = void>
class Task {
 public:
  using promise_type = TaskPromise<T>;

  Task() = default;
  explicit Task(std::shared_ptr<TaskValue<T>> state) : _state(std::move(state)) {}

  template <class Value = T>
  static Task FromResult(Value value) {
    auto state = std::make_shared<TaskValue<T>>();
    state->Succeed(std::move(value));
    return Task(state);
  }
  static Task FromError(std::exception_ptr error) {
    auto state = std::make_shared<TaskValue<T>>();
    state->Fail(error);
    return Task(state);
  }
  static Task Finished()
    requires std::is_void_v<T>
  {
    auto state = std::make_shared<TaskValue<T>>();
    state->Succeed();
    return Task(state);
  }

  explicit operator bool() const { return _state != nullptr; }
  TaskStatus Status() const { return State().Status(); }
  bool Done() const { return Status() != TaskStatus::Running; }
  bool Succeeded() const { return Status() == TaskStatus::Succeeded; }
  std::exception_ptr Error() const { return State().Error(); }

  // The value of a finished task; its error is thrown again.
  T Result() const {
    if (!Done()) {
      throw InvalidOperationError("The task has not ended yet.");
    }
    State().ThrowIfFailed();
    if constexpr (!std::is_void_v<T>) {
      return _state->Value();
    }
  }

  // Nobody waits for it: its failure (not a cancellation) goes to `onError`, or to the log.
  void Detach(std::function<void(std::exception_ptr)> onError = nullptr) const {
    DetachTask(_state, std::move(onError));
  }
  void OnEnd(Callback<> callback) const { State().OnEnd(std::move(callback)); }

  struct Awaiter : Waiter {
    std::shared_ptr<TaskValue<T>> state;
    explicit Awaiter(std::shared_ptr<TaskValue<T>> state) : state(std::move(state)) {}
    bool await_ready() const { return state->Status() != TaskStatus::Running; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
      auto kept = state;  // another thread may resume the coroutine before Wait returns
      kept->Wait(*this, handle, RoutineHandle::RoutineOf(handle));
    }
    T await_resume() const {
      state->ThrowIfFailed();
      if constexpr (!std::is_void_v<T>) {
        return state->Value();
      }
    }
  };
  Awaiter operator co_await() const {
    State();
    return Awaiter(_state);
  }

 private:
  TaskValue<T>& State() const {
    if (!_state) {
      throw NullReferenceError("There is no task.");
    }
    return *_state;
  }
  std::shared_ptr<TaskValue<T>> _state;
};

void DetachTask(std::shared_ptr<TaskState> state, std::function<void(std::exception_ptr)> onError);

// A task that somebody else ends: callbacks of services become awaitable with it.
template <class T = void>
class TaskSource {
 public:
  TaskSource() : _state(std::make_shared<TaskValue<T>>()) {}
  Task<T> Get() const { return Task<T>(_state); }
  // Each answers false when the task had ended before.
  template <class... Value>
  bool Succeed(Value&&... value) const {
    return _state->Succeed(std::forward<Value>(value)...);
  }
  bool Fail(std::exception_ptr error) const { return _state->Fail(error); }
  bool Cancel() const { return _state->Fail(std::make_exception_ptr(CancelledError())); }

 private:
  std::shared_ptr<TaskValue<T>> _state;
};

template <class T>
struct TaskPromiseBase {
  TaskPromiseBase() = default;
  template <class Self, class... Args>
  explicit TaskPromiseBase(Self& self, Args&...) : pin(LifeOf(&self)) {}

  std::suspend_never initial_suspend() noexcept { return {}; }
  void unhandled_exception() { error = std::current_exception(); }

  TaskFrame frame;
  Pin pin{LifeRef()};  // a member task keeps its object's memory until it ends
  std::shared_ptr<TaskValue<T>> state = std::make_shared<TaskValue<T>>();
  std::exception_ptr error;
};

template <class T>
struct TaskPromise : TaskPromiseBase<T> {
  using TaskPromiseBase<T>::TaskPromiseBase;
  Task<T> get_return_object() {
    this->frame.frame = std::coroutine_handle<TaskPromise>::from_promise(*this);
    return Task<T>(this->state);
  }
  struct Final {
    bool await_ready() noexcept { return false; }
    // The frame is gone before those who wait go on.
    void await_suspend(std::coroutine_handle<TaskPromise> handle) noexcept {
      auto state = handle.promise().state;
      auto error = handle.promise().error;
      auto value = std::move(handle.promise().value);
      handle.destroy();
      error ? state->Fail(error) : state->Succeed(std::move(*value));
    }
    void await_resume() noexcept {}
  };
  Final final_suspend() noexcept { return {}; }
  template <class Value>
  void return_value(Value&& result) {
    value.emplace(std::forward<Value>(result));
  }
  std::optional<T> value;
};

template <>
struct TaskPromise<void> : TaskPromiseBase<void> {
  using TaskPromiseBase<void>::TaskPromiseBase;
  Task<void> get_return_object() {
    frame.frame = std::coroutine_handle<TaskPromise>::from_promise(*this);
    return Task<void>(state);
  }
  struct Final {
    bool await_ready() noexcept { return false; }
    void await_suspend(std::coroutine_handle<TaskPromise> handle) noexcept {
      auto state = handle.promise().state;
      auto error = handle.promise().error;
      handle.destroy();
      error ? state->Fail(error) : state->Succeed();
    }
    void await_resume() noexcept {}
  };
  Final final_suspend() noexcept { return {}; }
  void return_void() {}
};

// Ends when all have ended; then the first failure, if any, is thrown.
Task<void> All(std::vector<Task<void>> tasks);
// The index of the first that ends, however it ends.
Task<std::size_t> First(std::vector<Task<void>> tasks);

template <class T>
Task<void> AsVoid(Task<T> task) {
  co_await task;
}

}  // namespace Engine

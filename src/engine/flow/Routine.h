#pragma once

#include <coroutine>
#include <exception>
#include <memory>

#include "engine/flow/Waiter.h"

namespace Engine {

// A sequence that goes on over later frames and belongs to a component:
//   Routine Piece::Blink() { SetLit(true); co_await Seconds(0.2f); SetLit(false); }
//   ...  StartRoutine(Blink());
// It runs up to its first wait inside StartRoutine. Routines take their arguments by value, never by lambda
// capture. A routine may await another one; the inner one then ends with it.
class [[nodiscard]] Routine {
 public:
  struct promise_type {
    promise_type() = default;
    // A member routine keeps its object's memory until it ends.
    template <class Self, class... Args>
    explicit promise_type(Self& self, Args&...) : pin(LifeOf(&self)) {}

    Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    struct Final {
      bool await_ready() noexcept { return false; }
      std::coroutine_handle<> await_suspend(std::coroutine_handle<promise_type> handle) noexcept {
        auto outer = handle.promise().outer;
        return outer ? outer : std::noop_coroutine();
      }
      void await_resume() noexcept {}
    };
    Final final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    Pin pin{LifeRef()};
    std::exception_ptr error;
    std::coroutine_handle<> outer;
    RoutineState* routine = nullptr;
  };

  Routine() = default;
  Routine(Routine&& other) noexcept : _handle(std::exchange(other._handle, nullptr)) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(_handle, other._handle);
    return *this;
  }
  ~Routine() {
    if (_handle) {
      _handle.destroy();
    }
  }
  explicit operator bool() const { return _handle != nullptr; }

  struct Inner {
    std::coroutine_handle<promise_type> handle;
    bool await_ready() const { return !handle || handle.done(); }
    template <class Promise>
    std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> outer) {
      handle.promise().outer = outer;
      if constexpr (requires { outer.promise().routine; }) {
        handle.promise().routine = outer.promise().routine;
      }
      return handle;
    }
    void await_resume() const {
      if (handle && handle.promise().error) {
        std::rethrow_exception(handle.promise().error);
      }
    }
  };
  Inner operator co_await() const { return {_handle}; }

 private:
  friend struct RoutineState;
  explicit Routine(std::coroutine_handle<promise_type> handle) : _handle(handle) {}
  std::coroutine_handle<promise_type> _handle;
};

// A started routine: to stop it.
class RoutineHandle {
 public:
  RoutineHandle() = default;
  explicit RoutineHandle(std::shared_ptr<RoutineState> state) : _state(std::move(state)) {}

  bool IsRunning() const;
  // Safe from inside the routine itself: it then ends at its next wait.
  void Stop() const;
  bool operator==(const RoutineHandle&) const = default;
  explicit operator bool() const { return _state != nullptr; }

  // The routine that a coroutine belongs to, if any.
  template <class Promise>
  static RoutineState* RoutineOf(std::coroutine_handle<Promise> handle) {
    if constexpr (requires { handle.promise().routine; }) {
      return handle.promise().routine;
    } else {
      return nullptr;
    }
  }

 private:
  std::shared_ptr<RoutineState> _state;
};

}  // namespace Engine

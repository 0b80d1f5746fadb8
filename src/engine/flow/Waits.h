#pragma once

#include <concepts>
#include <optional>
#include <utility>

#include "engine/base/Time.h"
#include "engine/flow/Cancellation.h"
#include "engine/flow/Routine.h"
#include "engine/flow/Task.h"

namespace Engine {

// What routines and tasks can wait for:
//   co_await NextFrame();            after every component's update of the next frame
//   co_await EndOfFrame();           after drawing
//   co_await NextFixedStep();        after physics
//   co_await Seconds(0.5f);          game time: stands still while the game is paused
//   co_await RealSeconds(0.5f);
//   co_await Until([=] { ... });     tested once a frame, first at once
//   co_await Within(7, [=] { ... });  the same, but for seven real seconds at most
// Each takes a cancellation token as last argument; a cancelled wait throws CancelledError.

enum class WaitPhase { Update, EndOfFrame, FixedStep };

class WaitBase : public Waiter {
 public:
  WaitBase(WaitPhase phase, CancellationToken token) : _phase(phase), _token(std::move(token)) {}

  // A condition that throws ends the wait with that error.
  bool Ready() final;
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> handle) {
    Suspend(handle, RoutineHandle::RoutineOf(handle));
  }
  void await_resume() const;

 protected:
  virtual bool IsOver() { return true; }
  bool Cancelled() const { return _token.IsCancelled(); }

 private:
  void Suspend(std::coroutine_handle<> handle, RoutineState* routine);
  WaitPhase _phase;
  CancellationToken _token;
  std::exception_ptr _error;
};

class NextFrame final : public WaitBase {
 public:
  explicit NextFrame(CancellationToken token = {}) : WaitBase(WaitPhase::Update, std::move(token)) {}
  bool await_ready() const { return Cancelled(); }
};

class EndOfFrame final : public WaitBase {
 public:
  explicit EndOfFrame(CancellationToken token = {}) : WaitBase(WaitPhase::EndOfFrame, std::move(token)) {}
  bool await_ready() const { return Cancelled(); }
};

class NextFixedStep final : public WaitBase {
 public:
  explicit NextFixedStep(CancellationToken token = {}) : WaitBase(WaitPhase::FixedStep, std::move(token)) {}
  bool await_ready() const { return Cancelled(); }
};

// Always waits at least one frame.
class Seconds final : public WaitBase {
 public:
  explicit Seconds(double seconds, CancellationToken token = {});
  bool await_ready() const { return Cancelled(); }

 private:
  bool IsOver() override;
  double _until;
};

class RealSeconds final : public WaitBase {
 public:
  explicit RealSeconds(double seconds, CancellationToken token = {});
  bool await_ready() const { return Cancelled(); }

 private:
  bool IsOver() override;
  double _until;
};

template <std::predicate Condition>
class Until final : public WaitBase {
 public:
  explicit Until(Condition condition, CancellationToken token = {})
      : WaitBase(WaitPhase::Update, std::move(token)), _condition(std::move(condition)) {}
  bool await_ready() { return Cancelled() || _condition(); }

 private:
  bool IsOver() override { return _condition(); }
  Condition _condition;
};

// Waits for the condition, but not longer than so many real seconds: whether it came true. For everything
// that depends on somebody outside, who may never answer:
//   co_await Within(7, [answer] { return answer.Done(); });
template <std::predicate Condition>
Task<bool> Within(double seconds, Condition condition, CancellationToken token = {}) {
  const double end = Time::UnscaledNow() + seconds;
  bool met = false;
  co_await Until([&] { return (met = condition()) || Time::UnscaledNow() >= end; }, std::move(token));
  co_return met;
}

}  // namespace Engine

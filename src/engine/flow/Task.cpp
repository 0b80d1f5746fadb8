/*
 * Holds the outcome of a task and tells those who wait for it. The first to claim the state sets
 * error and status; Publish then raises the callbacks and resumes the waiting coroutines.
 * DetachTask, All and First build on this.
 */
#include "engine/flow/Task.h"

#include "engine/base/Log.h"
#include "engine/flow/Scheduler.h"
#include "engine/flow/TaskFrames.h"
#include "engine/flow/Workers.h"

namespace Engine {

TaskState::~TaskState() {
  if (Status() == TaskStatus::Failed && !_errorSeen) {
    Log::Exception(_error, "a task that nobody waited for");
  }
}

std::exception_ptr TaskState::Error() const {
  // Asking counts as having seen the error, even while the task still runs, and silences the
  // report in the destructor.
  _errorSeen = true;
  return Status() == TaskStatus::Running ? nullptr : _error;
}

void TaskState::ThrowIfFailed() const {
  if (auto error = Error()) {
    std::rethrow_exception(error);
  }
}

bool TaskState::Claim() {
  return !_claimed.exchange(true);
}

void TaskState::Publish(TaskStatus status) {
  // The status has to be stored before the lists are emptied: Wait and OnEnd add themselves first
  // and look at it afterwards, so one side or the other notices. The release also makes `_error`,
  // written before, visible to other threads.
  _status.store(status, std::memory_order_release);
  _onEnd.Take().RaiseGuarded([](std::exception_ptr error) { Log::Exception(error, "end of a task"); });
  _waiters.ResumeAll();
}

bool TaskState::End(TaskStatus status, std::exception_ptr error) {
  if (!Claim()) {
    return false;
  }
  _error = error;
  Publish(status);
  return true;
}

bool TaskState::Fail(std::exception_ptr error) {
  try {
    // Thrown again only to sort it by type: CancelledError ends the task as cancelled, anything
    // else as failed.
    std::rethrow_exception(error);
  } catch (const CancelledError&) {
    return End(TaskStatus::Cancelled, error);
  } catch (...) {
    return End(TaskStatus::Failed, error);
  }
}

void TaskState::Wait(Waiter& waiter, std::coroutine_handle<> handle, RoutineState* routine) {
  waiter.WaitIn(_waiters, handle, routine);
  if (Status() != TaskStatus::Running) {
    _waiters.ReturnLater();  // it ended between the look and the wait
  }
}

void TaskState::OnEnd(Callback<> callback) {
  _onEnd.Add(callback);
  // Only if Publish has not taken the callback already, so it is called just once.
  if (Status() != TaskStatus::Running && _onEnd.TryRemove(callback)) {
    callback();
  }
}

TaskFrame::TaskFrame() {
  TaskFrames::Add(*this);
}
TaskFrame::~TaskFrame() {
  TaskFrames::Remove(*this);
}

void DetachTask(std::shared_ptr<TaskState> state, std::function<void(std::exception_ptr)> onError) {
  if (!state) {
    return;
  }
  const bool fromMainThread = Workers::OnMainThread();
  // Captures a plain pointer, because the state holds this callback itself; a shared one would
  // keep it alive in a circle.
  state->OnEnd([state = state.get(), onError = std::move(onError), fromMainThread] {
    if (state->Status() != TaskStatus::Failed) {
      return;
    }
    auto error = state->Error();
    if (!onError) {
      Log::Exception(error, "task");
    } else if (fromMainThread && !Workers::OnMainThread()) {
      Workers::PostToMain([onError, error] { onError(error); });
    } else {
      onError(error);
    }
  });
}

Task<void> All(std::vector<Task<void>> tasks) {
  for (const auto& task : tasks) {
    try {
      co_await task;
    } catch (...) {
      // thrown below, once all have ended
    }
  }
  for (const auto& task : tasks) {
    // Throws the failure that comes first in the list, not the earliest in time.
    task.Result();
  }
}

Task<std::size_t> First(std::vector<Task<void>> tasks) {
  if (tasks.empty()) {
    return Task<std::size_t>::FromError(
        std::make_exception_ptr(ArgumentError("There is no task to wait for.")));
  }
  TaskSource<std::size_t> first;
  for (std::size_t index = 0; index < tasks.size(); ++index) {
    // OnEnd tells of any end, so a task that fails or is cancelled can be the first as well.
    tasks[index].OnEnd([first, index] { first.Succeed(index); });
  }
  return first.Get();
}

}  // namespace Engine

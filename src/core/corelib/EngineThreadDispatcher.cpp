/*
 * Hands callbacks from other threads to the main thread. Initialize records its calling thread as
 * the main one and creates the component whose queue Invoke fills and whose Update drains it.
 * InvokeAndWait adds a promise that the queued callback fulfils.
 */
#include "core/corelib/EngineThreadDispatcher.h"

#include <future>
#include <optional>
#include <thread>

#include "core/corelib/SingletonGameObject.h"
#include "engine/base/Errors.h"
#include "engine/base/Run.h"
#include "engine/objects/Ref.h"

namespace Corvanto::Core {

namespace {

struct State {
  Engine::Ref<EngineThreadDispatcherRuntime> implementation;
  std::optional<std::thread::id> mainThread;
};
Engine::RunLocal<State> state;

}  // namespace

void EngineThreadDispatcher::Initialize() {
  state->mainThread = std::this_thread::get_id();
  state->implementation = SingletonGameObject::gameObject().Add<EngineThreadDispatcherRuntime>();
}

bool EngineThreadDispatcher::IsMainThreadKnown() {
  return state->mainThread.has_value();
}

bool EngineThreadDispatcher::IsMainThread() {
  // An unset id equals no thread, so this is false until Initialize has run.
  return state->mainThread == std::this_thread::get_id();
}

void EngineThreadDispatcher::Invoke(Engine::Callback<> action, bool runImmediately) {
  auto& dispatcher = *state->implementation;
  if (runImmediately && IsMainThread()) {
    action();
  } else {
    dispatcher.actions.Add(std::move(action));
  }
}

void EngineThreadDispatcher::InvokeAndWait(Engine::Callback<> action) {
  // Queueing here would block the very thread that has to run the queue.
  if (IsMainThread()) {
    action();
    return;
  }
  auto done = std::make_shared<std::promise<void>>();
  std::future<void> end = done->get_future();
  // The callback takes over the promise, so dropping it unrun breaks the promise and ends the wait
  // with an error.
  Invoke(
      [action, done = std::move(done)] {
        // Wakes the waiter even when the action throws.
        Engine::Finally wake([&] { done->set_value(); });
        action();
      },
      false);
  try {
    end.get();
  } catch (const std::future_error&) {  // thrown away unrun
    throw Engine::CancelledError();
  }
}

}  // namespace Corvanto::Core

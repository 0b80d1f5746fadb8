/*
 * Passes work between the main thread and a small pool of workers. RunOnWorker starts the pool
 * when first needed and queues work for it; Post queues actions that RunPosted runs on the thread
 * that calls it. DropEverything ends the workers first, then destroys the task frames and drops
 * what is still posted.
 */
#include "engine/flow/Scheduler.h"

#include <condition_variable>
#include <deque>
#include <system_error>

#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/flow/TaskFrames.h"
#include "engine/flow/Workers.h"

namespace Engine {

// A few threads that are started with the first work, or as many of them as the system gives.
struct Scheduler::Pool {
  static constexpr int Threads = 4;

  Pool() {
    threads.reserve(Threads);
    // The threads that did start stay in use; with none at all, RunOnWorker falls back to posted
    // actions.
    try {
      for (int i = 0; i < Threads; ++i) {
        threads.emplace_back([this] { Work(); });
      }
    } catch (const std::system_error& error) {
      Log::Warning(std::string("Some workers can't be started: ") + error.what(), "worker");
    }
  }
  ~Pool() {
    {
      std::lock_guard lock(mutex);
      ending = true;
      // Work that has not begun is dropped, while work in progress is finished before join
      // returns.
      waiting.clear();
    }
    wake.notify_all();
    for (std::thread& thread : threads) {
      thread.join();
    }
  }
  void Work() {
    while (true) {
      std::function<void()> work;
      {
        std::unique_lock lock(mutex);
        wake.wait(lock, [this] { return ending || !waiting.empty(); });
        if (ending) {
          return;
        }
        work = std::move(waiting.front());
        waiting.pop_front();
      }
      // Runs without the lock, so that other workers can take work and this one can queue more.
      Log::Guarded("worker", work);
    }
  }

  std::mutex mutex;
  std::condition_variable wake;
  std::deque<std::function<void()>> waiting;
  bool ending = false;
  std::vector<std::thread> threads;
};

Scheduler::Scheduler() = default;
Scheduler::~Scheduler() = default;

Scheduler& Scheduler::Current() {
  static RunLocal<Scheduler> scheduler;
  return scheduler.Get();
}

void Scheduler::Post(std::function<void()> action) {
  std::lock_guard lock(_mutex);
  _posted.push_back(std::move(action));
}

void Scheduler::RunPosted() {
  std::vector<std::function<void()>> actions;
  {
    std::lock_guard lock(_mutex);
    // Swapped out so that actions run without the lock and may post again; what they post waits
    // for the next call.
    actions.swap(_posted);
  }
  for (auto& action : actions) {
    Log::Guarded("posted action", action);
  }
  _returning.ResumeReady();
}

void Scheduler::RunOnWorker(std::function<void()> work) {
  // The lock order is `_mutex`, then the pool's mutex.
  std::lock_guard poolLock(_mutex);
  if (_ending) {
    return;
  }
  if (!_pool) {
    _pool = std::make_unique<Pool>();
  }
  if (_pool->threads.empty()) {
    _posted.push_back(std::move(work));  // the main thread does it, between two frames
    return;
  }
  std::lock_guard lock(_pool->mutex);
  _pool->waiting.push_back(std::move(work));
  _pool->wake.notify_one();
}

void Scheduler::DropEverything() {
  std::unique_ptr<Pool> pool;
  {
    std::lock_guard lock(_mutex);
    _ending = true;
    pool.swap(_pool);
  }
  // Joined without holding `_mutex`: work in progress may still call Post or RunOnWorker, which
  // need it.
  pool.reset();
  TaskFrames::DestroyAll();
  // Declared before the lock, so it is destroyed after the lock is released; destructors of
  // captured objects may then post without blocking.
  std::vector<std::function<void()>> dropped;
  std::lock_guard lock(_mutex);
  dropped.swap(_posted);
}

void Workers::Run(std::function<void()> work) {
  Scheduler::Current().RunOnWorker(std::move(work));
}
bool Workers::OnMainThread() {
  return Scheduler::Current().OnMainThread();
}
void Workers::PostToMain(std::function<void()> action) {
  Scheduler::Current().Post(std::move(action));
}

}  // namespace Engine

/*
 * Runs the function handed in last on a single thread. Write puts it into the one slot _waiting,
 * replacing what is there, and Work takes it out and marks itself busy. Both are guarded by
 * _mutex, and _changed wakes the thread as well as those who wait for it.
 */
#include "engine/storage/BackgroundWriter.h"

#include <system_error>
#include <utility>

#include "engine/base/Run.h"

namespace Engine {

BackgroundWriter::~BackgroundWriter() {
  if (!_thread.joinable()) return;
  {
    std::lock_guard lock(_mutex);
    _ending = true;
  }
  _changed.notify_all();
  _thread.join();
}

void BackgroundWriter::Write(std::function<void()> writing) {
  if (Run::Current().Options().dataFolder.empty()) return writing();
  std::unique_lock lock(_mutex);
  try {
    if (!_thread.joinable()) _thread = std::thread([this] { Work(); });
  } catch (const std::system_error&) {  // the system gives no thread: this one waits for the disk
    lock.unlock();
    return writing();
  }
  _waiting = std::move(writing);
  _changed.notify_all();
}

void BackgroundWriter::WaitUntilWritten() {
  std::unique_lock lock(_mutex);
  _changed.wait(lock, [this] { return !_waiting && !_busy; });
}

bool BackgroundWriter::IsAtRest() {
  std::lock_guard lock(_mutex);
  return !_waiting && !_busy;
}

std::exception_ptr BackgroundWriter::TakeFailure() {
  std::lock_guard lock(_mutex);
  return std::exchange(_failure, nullptr);
}

void BackgroundWriter::Work() {
  std::unique_lock lock(_mutex);
  while (true) {
    _changed.wait(lock, [this] { return _waiting || _ending; });
    // Checked before _ending counts, so the last state is still written.
    if (!_waiting) return;
    auto writing = std::exchange(_waiting, nullptr);
    _busy = true;
    // Unlocked while it runs, so that Write can hand in a newer state meanwhile.
    lock.unlock();
    std::exception_ptr failure;
    try {
      // The function and what it holds are destroyed before the writer counts as at rest.
      std::exchange(writing, nullptr)();
    } catch (...) {
      failure = std::current_exception();
    }
    lock.lock();
    _failure = std::move(failure);
    _busy = false;
    _changed.notify_all();
  }
}

}  // namespace Engine

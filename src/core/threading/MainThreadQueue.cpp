#include "core/threading/MainThreadQueue.h"

namespace QuillonCore {

void MainThreadQueue::Add(Engine::Callback<> entry) {
  std::lock_guard lock(_mutex);
  if (!_closed) {
    _entries.push_back(std::move(entry));
  }
}

bool MainThreadQueue::IsEmpty() {
  std::lock_guard lock(_mutex);
  return _entries.empty();
}

void MainThreadQueue::Close() {
  std::deque<Engine::Callback<>> dropped;
  std::lock_guard lock(_mutex);
  _closed = true;
  _entries.swap(dropped);
}

void MainThreadQueue::Run(int maximum, const std::function<void(std::exception_ptr)>& onError) {
  for (int taken = 0; taken < maximum; ++taken) {
    Engine::Callback<> entry = Take();
    if (!entry) {
      return;
    }
    try {
      entry();
    } catch (...) {
      if (!onError) {
        throw;
      }
      onError(std::current_exception());
    }
  }
}

Engine::Callback<> MainThreadQueue::Take() {
  std::lock_guard lock(_mutex);
  if (_entries.empty()) {
    return {};
  }
  Engine::Callback<> first = std::move(_entries.front());
  _entries.pop_front();
  return first;
}

}  // namespace QuillonCore

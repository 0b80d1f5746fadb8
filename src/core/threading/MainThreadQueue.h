#pragma once

#include <deque>
#include <functional>
#include <limits>
#include <mutex>

#include "engine/base/Callback.h"

namespace QuillonCore {

// Work that any thread hands to the main thread, first come, first served. Its owner runs it once a frame.
class MainThreadQueue {
 public:
  static constexpr int All = std::numeric_limits<int>::max();

  void Add(Engine::Callback<> entry);
  // Runs up to `maximum` entries, those included that are added meanwhile. Without `onError` a failing entry
  // ends the turn with its error; the entries behind it stay.
  void Run(int maximum, const std::function<void(std::exception_ptr)>& onError = nullptr);
  bool IsEmpty();
  // Drops what waits and whatever comes later.
  void Close();

 private:
  Engine::Callback<> Take();  // empty when there is none

  std::mutex _mutex;
  std::deque<Engine::Callback<>> _entries;
  bool _closed = false;
};

}  // namespace QuillonCore

#pragma once

#include <deque>
#include <mutex>
#include <utility>

#include "engine/base/Log.h"

namespace Quillon {

// All that the console shares between threads: any of them puts lines in, the main thread takes them out.
class LogInbox {
 public:
  static constexpr std::size_t Capacity = 2000;  // while no frame runs, the oldest make room

  void Put(const Engine::LogEntry& entry) {
    std::lock_guard lock(_mutex);
    if (_entries.size() == Capacity) _entries.pop_front();
    _entries.push_back(entry);
  }
  std::vector<Engine::LogEntry> Take() {
    std::lock_guard lock(_mutex);
    std::vector<Engine::LogEntry> taken(std::make_move_iterator(_entries.begin()),
                                        std::make_move_iterator(_entries.end()));
    _entries.clear();
    return taken;
  }

 private:
  std::mutex _mutex;
  std::deque<Engine::LogEntry> _entries;
};

}  // namespace Quillon

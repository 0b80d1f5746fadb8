#include "engine/flow/TaskFrames.h"

#include <mutex>
#include <unordered_set>

namespace Engine {

namespace {

struct Frames {
  std::mutex mutex;
  std::unordered_set<TaskFrame*> running;
};

// Not part of a run: coroutines of other threads may still end while a run closes.
Frames& All() {
  static Frames frames;
  return frames;
}

}  // namespace

void TaskFrames::Add(TaskFrame& frame) {
  std::lock_guard lock(All().mutex);
  All().running.insert(&frame);
}

void TaskFrames::Remove(TaskFrame& frame) {
  std::lock_guard lock(All().mutex);
  All().running.erase(&frame);
}

int TaskFrames::Count() {
  std::lock_guard lock(All().mutex);
  return static_cast<int>(All().running.size());
}

void TaskFrames::DestroyAll() {
  while (true) {
    std::coroutine_handle<> frame;
    {
      std::lock_guard lock(All().mutex);
      if (All().running.empty()) {
        return;
      }
      frame = (*All().running.begin())->frame;
    }
    frame.destroy();
  }
}

}  // namespace Engine

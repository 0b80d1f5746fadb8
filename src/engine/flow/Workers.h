#pragma once

#include <functional>

#include "engine/flow/Task.h"

namespace Engine {

// Threads for files, packing and HTTP. Game state belongs to the main thread: pass values in, take a value
// back.
class Workers {
 public:
  static void Run(std::function<void()> work);

  template <class Work>
  static auto Start(Work work) -> Task<decltype(work())> {
    using T = decltype(work());
    TaskSource<T> source;
    Run([source, work = std::move(work)]() mutable {
      try {
        if constexpr (std::is_void_v<T>) {
          work();
          source.Succeed();
        } else {
          source.Succeed(work());
        }
      } catch (...) {
        source.Fail(std::current_exception());
      }
    });
    return source.Get();
  }

  static bool OnMainThread();
  // Runs in the next frame's update, in the order of posting; from any thread.
  static void PostToMain(std::function<void()> action);
};

}  // namespace Engine

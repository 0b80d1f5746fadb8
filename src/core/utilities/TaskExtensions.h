#pragma once

#include "core/utilities/ActionExtensions.h"
#include "engine/flow/Task.h"

namespace QuillonCore::Utilities::Extensions {

class TaskExtensions {
 public:
  using ErrorHandler = ActionExtensions::ErrorHandler;

  // Lets a task run without anybody waiting for it. Its failure or cancellation goes to the handler or to the
  // log; on the main thread when this was called there.
  template <class T>
  static Engine::Task<T> FireAndForget(Engine::Task<T> task, ErrorHandler exceptionHandler = nullptr) {
    if (!task) {
      return task;
    }
    if constexpr (std::is_void_v<T>) {
      ReportFailure(task, std::move(exceptionHandler));
    } else {
      ReportFailure(Engine::AsVoid(task), std::move(exceptionHandler));
    }
    return task;
  }

  template <class T>
  static bool IsStatusSuccess(const Engine::Task<T>& task) {
    return task && task.Succeeded();
  }

 private:
  static Engine::Task<void> ReportFailure(Engine::Task<void> task, ErrorHandler exceptionHandler);
};

}  // namespace QuillonCore::Utilities::Extensions

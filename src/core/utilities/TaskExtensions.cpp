#include "core/utilities/TaskExtensions.h"

namespace QuillonCore::Utilities::Extensions {

Engine::Task<void> TaskExtensions::ReportFailure(Engine::Task<void> task, ErrorHandler exceptionHandler) {
  std::exception_ptr error;
  try {
    co_await task;
  } catch (...) {
    error = std::current_exception();
  }
  if (error) {
    exceptionHandler ? exceptionHandler(error) : Engine::Log::Exception(error);
  }
}

}  // namespace QuillonCore::Utilities::Extensions

/*
 * Awaits a task so that its failure doesn't reach the awaiting code: a cancellation is dropped
 * silently, and a std::exception goes to the chosen reporter.
 */
#include "framework/Guarded.h"

#include "engine/base/Errors.h"
#include "framework/Debug.h"

namespace Quillon {

void ReportFailure(const std::string& failure, const std::exception&) {
  // The current exception exists only while it is being handled, so call this from within a catch
  // block, as Guarded does.
  Debug::LogHandledException({std::current_exception(), failure});
}

void LogFailure(const std::string& failure, const std::exception& error) {
  Debug::LogError(failure + ": " + error.what());
}

Engine::Task<void> Guarded(std::string failure, Engine::Task<void> task, Report& report) {
  try {
    co_await task;
  } catch (const Engine::CancelledError&) {  // no fault
  } catch (const std::exception& error) {
    report(failure, error);
  }
}

}  // namespace Quillon

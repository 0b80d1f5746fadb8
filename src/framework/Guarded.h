#pragma once

#include <concepts>
#include <exception>
#include <string>

#include "engine/base/Callback.h"
#include "engine/flow/Task.h"

namespace Quillon {

using Report = void(const std::string& failure, const std::exception& error);
Report ReportFailure;  // to log and crash reporting; the text may be empty
Report LogFailure;     // only to the log, with the reason behind the text

// For a call into somebody else's code that must not end the step around it: a failure is reported with
// that text, and the result is false.
template <Report& report = ReportFailure, class Action, class... Args>
  requires std::invocable<Action&, Args&...>
bool Guarded(const std::string& failure, Action&& action, Args&&... args) {
  try {
    action(args...);
    return true;
  } catch (const std::exception& error) {
    report(failure, error);
    return false;
  }
}

// Every listener hears of it, also when another fails.
template <class... Params, class... Args>
void TellAll(const std::string& failure, const Engine::CallbackList<Params...>& listeners, Args&&... args) {
  for (const auto& listener : listeners.Entries())
    Guarded(failure, listener, args...);
}

// Guards a task, which may also be cancelled: what it waited for has gone.
Engine::Task<void> Guarded(std::string failure, Engine::Task<void> task, Report& report = ReportFailure);

}  // namespace Quillon

#pragma once

#include <exception>
#include <string>

#include "framework/Debug.h"

namespace Metagame {

// For a call into somebody else's code that must not end the step around it: a failure is reported with
// that text, and the result is false.
template <class Action>
bool Guarded(const std::string& failure, Action&& action) {
  try {
    action();
    return true;
  } catch (const std::exception&) {
    Quillon::Debug::LogHandledException({std::current_exception(), failure});
    return false;
  }
}

}  // namespace Metagame
